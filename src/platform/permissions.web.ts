import type { PermissionName, PermissionReason, PermissionState } from './types'

/** The browser asks by itself at the moment of use. */
export const hasPermission = async (_name: PermissionName): Promise<boolean> => true
export const checkPermission = async (_name: PermissionName): Promise<PermissionState> => 'granted'
export const requestPermission = async (_name: PermissionName, _reason?: PermissionReason): Promise<PermissionState> => 'granted'
