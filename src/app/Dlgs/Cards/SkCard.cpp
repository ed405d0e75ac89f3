/*
 * Adapts `CardPanel` for use as a sprite by overriding its hooks for the merge effect, the face,
 * the wording and the hero's tier.
 */
#include "app/Dlgs/Cards/SkCard.h"

#include "app/Data/HeroDataMgr.h"
#include "app/Dlgs/Cards/SkUnit1.h"
#include "app/Media/Visuals.h"
#include "platform/widgets/Layout.h"

namespace app {

SkCard::SkCard(const CardDetail& detail, Handle<CardHost> host, Call closed)
    : CardPanel(detail, std::move(host), std::move(closed)) {
  adopt(make<Layout>("ui/heidi.json"), -1).center();
  // Started here and not in the base constructor, where virtual calls would not yet reach the
  // overrides of this class.
  open();
}

Task SkCard::playMerge(std::string clip) {
  co_await playEffect(*this, kMergeEffect, {.clip = clip});
}

SkUnit1& SkCard::addFace(Node& holder, const Card& card) {
  return holder.add<SkUnit1>(card, SkUnit1::Figure::AsDamage);
}

int SkCard::heroTier(int, int buffId) const {
  const tagBuff* buff = herodatamgr.getBuffById(buffId);
  return buff ? buff->buffCd : 0;
}

}  // namespace app
