export * from '../../ui/flyToBag';
