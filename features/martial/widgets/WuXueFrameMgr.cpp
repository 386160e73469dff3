/*
 * Loads one frame for each quality in the background and gives widgets their own copies. Frames
 * may arrive in any order, or not at all if a load fails, so a lookup can come back empty, and
 * calling Build again picks up latecomers.
 */
#include "features/martial/widgets/WuXueFrameMgr.h"

#include "resource/bundles/AssetProxy.h"
#include "util/Format.h"
#include "util/Lists.h"

namespace G {

void WuXueFrameMgr::InitDic() {
  const auto manager = Instance();
  // The flag is never set back, so later calls load nothing.
  if (std::exchange(manager->loading_, true)) return;
  for (int quality = 1; quality <= kQualities; ++quality) manager->CreateImgQuailty(quality);
}

void WuXueFrameMgr::CreateImgQuailty(int index) {
  AssetProxy::LoadEffectAsync("ui", Format("wuxuebiankuang{0}", index),
                              [manager = RefTo(this), index](const Ref<Object>& asset) {
                                const Ref<SceneNode> effect(dynamic_cast<SceneNode*>(asset.Get()));
                                // Either the manager is gone or the asset is no scene node; in
                                // both cases the quality stays missing.
                                if (!manager || !effect) return;
                                const auto frame = SceneNode::Copy(effect, RefTo(&manager->Node()));
                                frame->SetActive(false);
                                manager->dicImgQuailty[index] = frame;
                              });
}

Ref<SceneNode> WuXueFrameMgr::GetImgQuailty(int id) {
  // Before InitDic an empty result is normal and isn't logged as an error.
  if (!Instance()->loading_) return {};
  if (const auto frame = Arrived(id)) return frame;
  DebugUtil::log(Format("[WuXueFrameMgr]:The key to error on GetImgQuailty; Key: {0}", id), DebugUtil::ERROR);
  return Arrived(1);
}

Ref<SceneNode> WuXueFrameMgr::Arrived(int quality) {
  const auto& frames = Instance()->dicImgQuailty;
  const auto found = frames.find(quality);
  return found == frames.end() ? nullptr : found->second;
}

void WuXueFrames::Build(const Component& owner, float scale) {
  // Copies made earlier keep their places and are skipped below, so a repeated call doesn't double
  // them.
  copies_.resize(WuXueFrameMgr::kQualities);
  for (int quality = 1; quality <= WuXueFrameMgr::kQualities; ++quality) {
    auto& copy = At1(copies_, quality);
    const auto frame = copy ? nullptr : WuXueFrameMgr::Arrived(quality);
    if (!frame) continue;
    copy = SceneNode::Copy(frame, RefTo(&owner.Node()));
    copy->Transform().SetLocalPosition({});
    copy->Transform().SetLocalScale({scale, scale, 1});
  }
}

void WuXueFrames::Show(int quality) const {
  // The count goes on past a missing copy, so quality 3 still means the third place.
  for (int own = 1; const auto& copy : copies_) {
    if (copy) copy->SetActive(own == quality);
    ++own;
  }
}

}  // namespace G
