/*
 * Presents the main reward of a first recharge record as a picture, a model, a video or a title.
 * Show reads the kind from the first part of resourceId, switches the matching parts on and the
 * others off, and leaves the content to one method for each kind except the video, which is just
 * switched on. The methods are const and keep nothing between calls, so each call must set
 * whatever an earlier one may have left. InitModels prepares the role panel and belongs before the
 * first model.
 */
#include "features/recharge/widgets/RewardShowcase.h"

#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/helpers/StringUtil.h"
#include "config/records/DressPo.h"
#include "config/records/FirstChargeRewardPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/TitelPo.h"
#include "engine/widgets/TextureImage.h"
#include "features/appearance/widgets/DazzleShowModelView.h"
#include "features/role/TitleVo.h"
#include "features/role/widgets/TitleEffect.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/previews/RoleShowModelView.h"
#include "ui/previews/ShowModelView.h"
#include "world/characters/CharacterVo.h"
#include "world/characters/Hero.h"
#include "world/effects/EffectController.h"
#include "world/scene/SceneController.h"

namespace G {

// The rewards that have that value in a column of the item table.
static std::vector<Row<NewItemPo>> RewardItemsWith(Cell rewards, int NewItemPo::*column, int value) {
  // The column is a pointer to a member, so one search serves both subType and useType. Rewards
  // without an item record are skipped, and the order is kept, which matters because OutfitAmong
  // takes the first match and ShowTitle the last.
  std::vector<Row<NewItemPo>> items;
  for (const Reward& reward : ReadEntries<Reward>(rewards)) {
    const auto item = Find<NewItemPo>(reward.itemId);
    if (item && (*item).*column == value) items.push_back(item);
  }
  return items;
}

void RewardShowcase::Fields(Binder& b, const std::string& root, const char* model) {
  b.Part(background, root + "ModelBG");
  // Role and dazzle are bound to the same node, so switching role on or off in Show also decides
  // whether a dazzle model can be seen.
  b.Part(role, root + model);
  b.Part(dazzle, root + model);
  b.Part(picture, root + "WImg");
  // The name is optional in the layout, which is why ShowPicture tests it before use.
  b.PartIfAny(pictureName, root + "WImg/Name");
  b.Part(video, root + "Video");
  b.Part(title, root + "Titel");
  b.Part(titleEffect, root + "Titel/EffectRoot");
  b.Part(titleText, root + "Titel/Text");
  b.Part(titleIcon, root + "Titel/Icon");
}

void RewardShowcase::InitModels() const { role->InitPanel(); }

void RewardShowcase::PlayBackground(CanvasLayerOption layer) const {
  EffectController::Instance()->playEffect(EffectController::EffectPathFolderUI, "ling_effect_fazhen1", background,
                                           {.pos = {-3, -108, 0}, .scale = Vector3::One * 5, .layerOption = layer});
}

void RewardShowcase::Show(const FirstChargeRewardPo& po) const {
  const auto shown = StringUtil::SplitOften1(po.resourceId);
  // An empty resourceId, or a first part that is not a number, gives -1 instead of reading a part
  // that isn't there.
  const auto kind = static_cast<Kind>(shown.empty() ? -1 : text::Int(shown.front(), -1));
  ShowPart(picture, kind == Kind::Picture);
  ShowPart(role, kind == Kind::Model);
  ShowPart(video, kind == Kind::Video);
  ShowPart(background, kind != Kind::Video);
  title->SetActive(kind == Kind::Title);
  // The second part of resourceId is the sprite's name, so a picture record must have at least two
  // parts.
  if (kind == Kind::Picture) ShowPicture(po, shown.at(1));
  if (kind == Kind::Model) ShowModel(po);
  if (kind == Kind::Title) ShowTitle(po.reward);
}

// It stands for the first reward.
void RewardShowcase::ShowPicture(const FirstChargeRewardPo& po, std::string_view sprite) const {
  ShowSprite(picture, kAtlas, sprite);
  const auto rewards = ReadEntries<Reward>(po.reward);
  // The item is looked up just when there is a name to write and a reward to take it from.
  // Otherwise the picture stands without a new name.
  const auto item = pictureName && !rewards.empty() ? Find<NewItemPo>(rewards.front().itemId) : nullptr;
  if (item) pictureName->SetText(KitLite::GetQualityColorText(item->quality, item->name().Text()));
}

// The look that the first fashion item among them unlocks.
RewardShowcase::Outfit RewardShowcase::OutfitAmong(Cell rewards) {
  const auto items =
      RewardItemsWith(rewards, &NewItemPo::subType, static_cast<int>(CommonEnum::PropSubType::FashionMaterial));
  // Just the first fashion item counts: if it unlocks neither a fashion nor a dazzle look, later
  // ones aren't tried and the outfit stays empty.
  const auto look = items.empty() ? std::nullopt : ShowModelView::UnlockedBy(*items.front());
  if (look && look->type == ShowModelView::Fashion) return {.bodyDress = look->id};
  if (look && look->type == ShowModelView::Dazzle) return {.dazzleResource = Find<DressPo>(look->id)->resourceId};
  return {};
}

void RewardShowcase::ShowModel(const FirstChargeRewardPo& po) const {
  // The first number is the kind, so the model is at 1 and the weapon at 2. With "k|1001|2002",
  // where k is the kind's number, they are 1001 and 2002. A model record needs all three, as at()
  // throws on a shorter list.
  const auto avatars = text::Ints(po.resourceId, '|');
  const Outfit outfit = OutfitAmong(po.reward);
  const auto model = New<ModelVariable>(ModelVariable{
      .Source = "ApperancelView", .ModelAvatar = avatars.at(1), .WeaponAvatar = avatars.at(2), .CareerId = po.Career});
  // The model first wears what the player's hero wears, and then the reward's dress replaces the
  // one on the body. The face stays the hero's. This order matters, since the other way round the
  // hero's dress would cover the reward. Without a hero these ids keep their defaults.
  if (const auto hero = SceneController::CurrentHero()) {
    model->id = hero->characterVo->id;
    model->bodyDressId = hero->characterVo->bodyDressId;
    model->faceDressId = hero->characterVo->faceDressId;
  }
  if (outfit.bodyDress > 0) model->bodyDressId = outfit.bodyDress;
  role->showRoleModal(model);
  // Set in both cases, so that a dazzle model from an earlier record disappears when this one has
  // none.
  dazzle->modelObj->SetActive(outfit.dazzleResource > 0);
  if (outfit.dazzleResource > 0) dazzle->showObjectModel(outfit.dazzleResource);

  // Scale is used as the side of a square and not as a factor: "600" makes the image 600 by 600. A
  // position of "12.5,-40" puts it at x 12.5 and y -40, and needs both numbers.
  const float side = text::Float(po.scale);
  const auto place = StringUtil::SplitFloatArray(po.position, ',');
  role->modelRawImage->Box().SetSizeDelta({side, side});
  role->modelRawImage->Node().Transform().SetLocalPosition({place.at(0), place.at(1), 0});
}

void RewardShowcase::ShowTitle(Cell rewards) const {
  constexpr int kGrantsTitle = 15, kWritten = 1;
  const auto items = RewardItemsWith(rewards, &NewItemPo::useType, kGrantsTitle);
  if (items.empty()) return;
  // The last item that grants a title wins, and its useValue is the key of the title's record.
  // Without such an item the method has already returned, and the title parts stay as they were.
  const auto po = Find<TitelPo>(items.back()->useValue);
  ShowPart(titleText, po->type == kWritten);
  titleText->SetText(KitLite::GetQualityColorText(po->quality, TitleVo::GetTitleName(po)));
  // The icon depends on its resource and not on the type, so a written title that also has a
  // resource shows both text and icon.
  ShowPart(titleIcon, !po->resourceID.Empty());
  if (!po->resourceID.Empty()) ShowSprite(titleIcon, "TitleIcon", po->resourceID.Text(), true);
  SetTitleEffect(titleEffect, po->effect.Text());
}

}  // namespace G
