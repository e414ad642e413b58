export * from '../../util/gains';
