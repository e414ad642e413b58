import type { AddressInfo, Server } from 'node:net';

/** Opens a server on loopback at this port, or at the next free one; 0 takes any. Answers the port. */
export function listen(server: Server, port: number): Promise<number> {
  return new Promise((done, fail) => {
    const refused = (error: NodeJS.ErrnoException) => {
      server.off('listening', opened);
      if (error.code === 'EADDRINUSE' && port) listen(server, port + 1).then(done, fail);
      else fail(error);
    };
    const opened = () => {
      server.off('error', refused);
      done((server.address() as AddressInfo).port);
    };
    server.once('error', refused).once('listening', opened).listen(port, '127.0.0.1');
  });
}
