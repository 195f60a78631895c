const VISIBLE_MS = 3500

export function showSystemToast(text: string): void {
  const toast = document.createElement('div')
  toast.textContent = text
  toast.setAttribute('role', 'status')
  toast.style.cssText =
    'position:fixed;left:50%;bottom:72px;transform:translateX(-50%);z-index:100001;max-width:80%;padding:10px 16px;border-radius:20px;background:rgba(0,0,0,.8);color:#fff;font:14px system-ui,sans-serif;pointer-events:none'
  document.body.append(toast)
  setTimeout(() => toast.remove(), VISIBLE_MS)
}
