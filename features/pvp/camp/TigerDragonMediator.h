/*
 * Declares the entry window of the tiger-dragon battle and the mediator that drives it. The view
 * only holds parts of the template; what they show is decided in the mediator from
 * TigerDragonProxy.
 */
#pragma once

#include "features/pvp/camp/TigerDragonBattleItem.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ExtendImage;

struct TigerDragonView : BaseUIView {
  static constexpr char kTemplate[] = "Template/TigerDragon/TigerDragonView";

  struct Chest {
    Ref<Button> button;
    Ref<ExtendImage> image;
    Ref<Text> threshold;
    Ref<SceneNode> received, effectRoot;
  };

  Ref<Button> btnClose, btnJoin, btnInfo, btnCloseInfo, btnTask, btnTaskClose;
  Ref<Text> txtScore, txtTime;
  Ref<Slider> slider;
  // The mediator walks these from 1 to TigerDragonProxy::kChests, so the size must not fall below
  // that number. Binding and pictures go by the size itself.
  std::array<Chest, 3> chests;
  Ref<SceneNode> goInfo, goInfoMask, goTask, goTaskMask;
  TigerDragonBattleItem::Rows itemList;

  void Fields(Binder& b) override;
  void Created() override;
};

// The way into the tiger-dragon battle: its hours, rules, tasks and chests.
class TigerDragonMediator : public WindowMediator<TigerDragonView> {
 public:
  static constexpr char NAME[] = "TigerDragonMeditor";

  TigerDragonMediator();

 private:
  static std::string OpeningHours();
  static void OnChest(int chest);

  void Show();
  void Close() { view.Close(); }
  void Bind();
  void ShowScore();
  void ShowChest(int chest);
};

}  // namespace G
