/** A web page that lies over the game, in pixels of the device. */
export class WebViewCp {
  private readonly frame = document.createElement('iframe');

  constructor(address: string) {
    const { protocol, href } = new URL(address, location.href);
    if (protocol === 'https:' || protocol === 'http:') this.frame.src = href;
    else console.error(`no web page: ${protocol}`);
    Object.assign(this.frame.style, { position: 'absolute', border: '0' });
  }

  set x(value: number) {
    this.frame.style.left = `${value}px`;
  }
  set y(value: number) {
    this.frame.style.top = `${value}px`;
  }
  set width(value: number) {
    this.frame.style.width = `${value}px`;
  }
  set height(value: number) {
    this.frame.style.height = `${value}px`;
  }

  show(): void {
    document.body.append(this.frame);
  }
  dispose(): void {
    this.frame.remove();
  }
}
