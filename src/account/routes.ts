import { lazy } from 'react'
import type { ScreenTable } from '@/app/screenTable'

export type AccountRoutes = {
  Signin: undefined
  PasswordLogin: undefined
  Register: undefined
  PhoneVerification: { fromSettings?: boolean } | undefined
  /** With the token of a verified phone it needs no old password. */
  ResetPassword: { token?: string; phone?: string; countryCode?: string; fromSettings?: boolean } | undefined
  ViewMe: undefined
  UserSetting: undefined
  MyUserInvite: undefined
  ModifyUserPicture: undefined
  ModifyUserPhone: undefined
  ModifyUserNickname: undefined
  ModifyUserIntroduction: undefined
  MyLevel: undefined
  MyMedal: undefined
  MyPromotionScreen: undefined
  InviteFriends: undefined
}

export const accountScreens: ScreenTable<AccountRoutes> = {
  Signin: { title: '用户登录', header: true, screen: lazy(() => import('./signin/Signin')) },
  PasswordLogin: { title: '用户登录', header: true, screen: lazy(() => import('./passwordLogin/PasswordLogin')) },
  Register: { title: '手机注册', header: true, screen: lazy(() => import('./register/Register')) },
  PhoneVerification: { title: '修改密码', header: true, screen: lazy(() => import('./phoneVerification/PhoneVerification')) },
  ResetPassword: {
    title: '修改密码',
    header: true,
    screen: lazy(() => import('./resetPassword/ResetPassword')),
    example: { token: 't', phone: '13800138000', countryCode: '86' },
  },
  ViewMe: { title: '谁看过我', header: true },
  UserSetting: { title: '用户设置', header: true, screen: lazy(() => import('./userSetting/UserSetting')) },
  MyUserInvite: { title: '我的邀请人', header: true },
  ModifyUserPicture: { title: '修改头像', header: true },
  ModifyUserPhone: { title: '修改手机号', header: true },
  ModifyUserNickname: { title: '修改昵称', header: true },
  ModifyUserIntroduction: { title: '编辑简介', header: true },
  MyLevel: { title: '我的等级' },
  MyMedal: { title: '我的勋章' },
  MyPromotionScreen: { title: '我的推广' },
  InviteFriends: { title: '邀请好友', header: true },
}
