// Before anything loads React.
import '@/platform/framesFirst'
import '@/shell/register'
