export { GridData } from '../core/GridData';
