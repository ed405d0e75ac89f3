/*
 * Instantiates the codecs for month card, free gift, treasure, bonus box, privilege, fund, first
 * top-up and redeem code messages. To the compiler a request and its result are unrelated types,
 * so both need a line; this file still compiles if one of the two is forgotten.
 */
#include "app/Network/messages/Mall.h"
#include "platform/net/CodecImpl.h"

template struct platform::Codec<app::GiftAndSignInRecord>;
template struct platform::Codec<app::ClaimMonthCard>;
template struct platform::Codec<app::ClaimMonthCardResult>;
template struct platform::Codec<app::ClaimFreeGift>;
template struct platform::Codec<app::ClaimFreeGiftResult>;
template struct platform::Codec<app::DrawTreasure>;
template struct platform::Codec<app::DrawTreasureResult>;
template struct platform::Codec<app::ClaimBonusBox>;
template struct platform::Codec<app::ClaimBonusBoxResult>;
template struct platform::Codec<app::BuyPrivilege>;
template struct platform::Codec<app::BuyPrivilegeResult>;
template struct platform::Codec<app::ClaimFund>;
template struct platform::Codec<app::ClaimFundResult>;
template struct platform::Codec<app::ClaimFirstTopUpGift>;
template struct platform::Codec<app::ClaimFirstTopUpGiftResult>;
template struct platform::Codec<app::RedeemCode>;
template struct platform::Codec<app::RedeemCodeResult>;
