/*
 * Draws the row of buff icons as children of the component's own node. showBuff rebuilds the whole
 * row from a list, while Frame looks now and then whether the role still has a buff with an icon
 * and empties the row if not. The icon lookup in ShowIcon is shared with the entries of the buff
 * window.
 */
#include "hud/buffs/BuffView.h"

#include "config/records/BuffPo.h"
#include "features/role/RoleInfoProxy.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "util/RateGate.h"

namespace G {

void BuffItemView::Fields(Binder& b) {
  b.Part(icon, "Image");
  b.Part(button, "");
}

// Splits at the first slash: "a/b/c" means the sprite "b/c" of the atlas "a".
bool BuffItemView::ShowIcon(const Ref<Image>& image, const BuffPo& buff) {
  const std::string_view path = buff.icon.Text();
  const std::size_t slash = path.find('/');
  if (slash == path.npos) {
    DebugUtil::log(Format("Buff配置报错了！{0}", path), DebugUtil::INFO);
    return false;
  }
  ShowSprite(image, path.substr(0, slash), path.substr(slash + 1));
  return true;
}

void BuffItemView::showBuffItem(const BufferVO& vo) const {
  // An empty icon is skipped quietly here, since ShowIcon would log it as a fault of the table.
  if (const auto buff = Find<BuffPo>(vo.id); !buff->icon.Empty()) ShowIcon(icon, *buff);
}

void BuffView::showBuff(const List<Ptr<BufferVO>>& listBuff) {
  // Clearing comes before the null check, so a null list empties the row.
  SceneNodeUtility::removeAllChild(&Node());
  if (!listBuff) return;
  const auto buffItemTemplate = ResourcesMgr::Load<SceneNode>(BuffItemView::kTemplate);
  for (const auto& vo : listBuff) {
    if (Find<BuffPo>(vo->id)->showOff == 0) continue;
    const auto item = SceneNode::Copy(buffItemTemplate, &Node())->Get<BuffItemView>();
    item->showBuffItem(*vo);
    if (onBuffAddHandler) Click(item->button, onBuffAddHandler);
  }
}

// The buffs may end or be cleared without a word.
void BuffView::Frame() {
  if (!EveryNth(60) || Node().ChildCount() == 0) return;
  // Expired buffs must go first, or the check below would still count them.
  RoleInfoProxy::Instance()->removeExpireBuff();
  if (RoleInfoProxy::removeNoneIconBuff(RoleInfoProxy::Instance()->getBuffs())->empty()) {
    SceneNodeUtility::removeAllChild(&Node());
  }
}

}  // namespace G
