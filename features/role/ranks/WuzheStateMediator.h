#pragma once

#include "ui/Window.h"

namespace G {

class ExtendImage;
class RoleShowModelView;
struct WuzheStatePo;

// The attributes that the next rank grants, a line each.
struct WuzheStateGains : Component {
  Ref<SceneNode> effectItem;
  Ref<Text> txtInfo;

  void Fields(Binder& b) override;
  void Show(const Row<WuzheStatePo>& rank) const;
};

// One of the three conditions of a rank.
struct WuzheStateCondition : Component {
  Ref<Text> txtProgress;
  Ref<Button> btnGo;
  Ref<Image> imgComplete;

  void Fields(Binder& b) override;
  bool Show(bool met, std::string_view progress) const;  // answers `met`
};

struct WuzheStateView : BaseUIView {
  static constexpr char kTemplate[] = "Template/WuzheState/WuzheStateView";

  Ref<Button> CloseBtn, BtnChallenge;
  Ref<WuzheStateCondition> roleLevel, stateLevel, third;
  Ref<Text> txtTipOK, txtTipWait, TxtRank;
  Ref<ExtendImage> ImgRank;
  Ref<SceneNode> ImgLine, State1, State2;
  Ref<WuzheStateGains> EffectItemList;

  void Fields(Binder& b) override;
};

// What the next rank asks for and brings, and the way to its challenge.
class WuzheStateMediator : public WindowMediator<WuzheStateView> {
 public:
  WuzheStateMediator();

 private:
  void Show();
  void Bind();
  void Fill();
  bool ShowRoleLevel(const WuzheStatePo& rank);
  bool ShowStateLevel(const WuzheStatePo& rank);
  bool ShowThird(const WuzheStatePo& rank);
  void OnMeansChanged();
  void Close() { view.Close(true, true); }
};

struct WuzheStateFinishedView : BaseUIView {
  static constexpr char kTemplate[] = "Template/WuzheState/WuzheStateFinishedView";

  Ref<Button> BtnOk;
  Ref<WuzheStateGains> EffectItemList;
  Ref<RoleShowModelView> roleShowModel;

  void Fields(Binder& b) override;
};

// The end of a rank's challenge. Its button leaves the dungeon.
class WuzheStateFinishedMediator : public WindowMediator<WuzheStateFinishedView> {
 public:
  WuzheStateFinishedMediator();

 private:
  void Show();
  void Leave();
};

}  // namespace G
