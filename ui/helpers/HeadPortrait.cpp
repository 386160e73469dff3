/*
 * Builds role heads by copying a template and filling the parts that Fields binds by name. The
 * large head is made first and filled later by SetHead, as often as needed, while the little one
 * gets its school and level at once.
 */
#include "ui/helpers/HeadPortrait.h"

#include "engine/scene/Binder.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Text.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/Rows.h"
#include "ui/images/ExtendImage.h"
#include "ui/images/SpriteManager.h"
#include "ui/widgets/LevelIcon.h"
#include "util/Format.h"

namespace G {

void HeadPortrait::Fields(Binder& b) {
  b.Part(headBg, "HeadBg");
  b.Part(head, "Head");
  b.Part(levelIcon, "LevelIcon");
}

Ref<HeadPortrait> HeadPortrait::CreatHead(bool isClicked, float scale) {
  const auto node = SceneNode::Copy(ResourcesMgr::Load<SceneNode>(kTemplate));
  const auto portrait = node->Get<HeadPortrait>();
  node->SetName("HeadRoot");
  node->Transform().SetLocalScale({scale, scale, 0});
  if (isClicked) node->Add<Button>();
  // The parts are used right after the copy, so they must be bound by then.
  portrait->headBg->SetSprite("CareerProfile", "touxiang_bg3");
  return portrait;
}

void HeadPortrait::SetHead(int clan, int lv) const {
  Node().SetActive(clan >= 1);
  // A hidden head keeps its old picture and badge; the next call with a school shows the node
  // again and replaces the picture.
  if (clan < 1) return;
  head->SetSprite("CareerProfile", Format("clan_{0}", clan));
  ShowPart(levelIcon, lv >= 1);
  // A level below 1 only hides the badge.
  if (lv >= 1) levelIcon->SetLv(lv);
}

void LittleHead::Fields(Binder& b) {
  b.Part(head, "Head");
  b.Part(txtLv, "TxtLv");
}

Ref<SceneNode> LittleHead::createLittleHeadIcon(int lv, int clan, bool left) {
  const auto node = SceneNode::Copy(ResourcesMgr::Load<SceneNode>(left ? kLeft : kRight));
  const auto icon = node->Get<LittleHead>();
  ShowSprite(icon->head, "CareerProfile", Format("clan_{0}", clan));
  icon->txtLv->SetText(KitLite::GetLevelString(lv, false));
  return node;
}

}  // namespace G
