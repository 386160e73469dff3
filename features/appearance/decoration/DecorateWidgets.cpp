/*
 * Holds the small parts that the decoration pages share: attribute rows, the essence counter,
 * grouped toggles and the notes sent around a panel. The parts keep no game data; they draw what
 * they are handed or read at the moment of the call.
 */
#include "features/appearance/decoration/DecorateWidgets.h"

#include "engine/widgets/ToggleGroup.h"
#include "features/appearance/DecorateExchangeProxy.h"
#include "features/appearance/DecorateKind.h"
#include "features/appearance/OwnNotes.h"
#include "features/items/ResourcePointType.h"
#include "features/role/RoleNotes.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"

namespace G {

void DecorateAttItemView::Fields(Binder& b) {
  b.Part(TxtName, "Current/TxtAttrName");
  b.Part(TxtValue, "Current/TxtAttrValue");
  b.Part(GobjNext, "Next");
  b.Part(TxtNextValue, "Next/TxtAttrValue");
}

// Without a next value the whole Next branch is hidden, so a text left there by an earlier use of
// the row isn't seen.
void DecorateAttItemView::Set(const Str& name, int value, std::optional<int> next) {
  TxtName->SetText(name);
  TxtValue->SetText(std::to_string(value));
  GobjNext->SetActive(next.has_value());
  if (next) TxtNextValue->SetText(std::to_string(*next));
}

void DecorateAttItemView::Fill(const Ref<SceneNode>& grid, std::string_view rowTemplate, const DecorateAttributes& now,
                               const DecorateAttributes& next) {
  // The current attributes set the number of rows. With three of them and two next values, the
  // third row shows no growth.
  const int count = static_cast<int>(now.AttributeNames.size());
  FillRows(grid, ResourcesMgr::Load<SceneNode>(rowTemplate), count, [&](SceneNode& row, int i) {
    const bool grows = i < std::ssize(next.AttributeValues);
    row.Get<DecorateAttItemView>()->Set(now.AttributeNames.at(i), now.AttributeValues.at(i),
                                        grows ? std::optional(next.AttributeValues.at(i)) : std::nullopt);
  });
}

void DecorateMoney::Fields(Binder& b) {
  b.Part(EImgMoney, "EImgMoney");
  b.Part(TxtMoney, "TxtMoney");
}

// Reads the amount once, so call it again after the essence has changed.
void DecorateMoney::Show() {
  ShowIcon(EImgMoney);
  TxtMoney->SetText(std::to_string(DecorateExchangeProxy::Essence()));
}

void DecorateMoney::ShowIcon(const Ref<ExtendImage>& image) {
  CUtils::SetExtendImageIcon(image, ResourcePointType::DECORATE_ESSENCE);
}

void BindChoice(const Ref<Toggle>& toggle, const Ref<ToggleGroup>& group, std::function<void()> choose) {
  // The toggle goes off quietly and loses its old listeners before the new one is added, so a
  // reused toggle neither reports this reset nor runs an earlier choice as well.
  toggle->SetQuietly(false);
  toggle->SetGroup(group);
  toggle->changed.RemoveAll();
  toggle->changed.Add([choose = std::move(choose)](bool on) {
    if (on) choose();
  });
}

void AnnounceDecoratePanel(bool shown) {
  // Only the closing of a panel speaks of the effect, and turns it on; the opening just hides the
  // role window's close button.
  if (!shown) NoteSender::SendNotification(NotificationConstant::DECORATE_OVER_SET_EFFECT_ACTIVE, true);
  NoteSender::SendNotification(NotificationConstant::SET_ROLE_BTN_CLOSE_ACTIVE, !shown);
}

}  // namespace G
