/*
 * Emits the codecs for listing, reading, claiming and deleting mails.
 */
#include "app/Network/messages/Mail.h"
#include "platform/net/CodecImpl.h"

template struct platform::Codec<app::MailList>;
template struct platform::Codec<app::MarkMailRead>;
template struct platform::Codec<app::ClaimMail>;
template struct platform::Codec<app::ClaimMailResult>;
template struct platform::Codec<app::ClaimAllMails>;
template struct platform::Codec<app::ClaimAllMailsResult>;
template struct platform::Codec<app::DeleteMails>;
template struct platform::Codec<app::DeleteMailsResult>;
// Not tied to mail alone: it also arrives before ClaimFamilyRoadResult when a reward of the family
// road is claimed.
template struct platform::Codec<app::ClaimedItems>;
