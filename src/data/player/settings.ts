/** A setting of the role, as the server keeps it. */
export interface RoleSetting {
  key: number;
  state: boolean;
  state1: boolean;
  value: number;
  value2: number;
}
