#pragma once

#include "ui/Window.h"

namespace G {

class GameCD;
struct BuffPo;
struct BufferVO;

// One buff of the list, with the time that it has left.
class BuffListItemView : public Component {
 public:
  static constexpr char kTemplate[] = "UI/Buff/BuffListItemTemplate";

  Ref<Image> icon;
  Ref<Text> txtName, txtTime, txtDes;

  void showItem(BufferVO& vo, const Ptr<GameCD>& cooldown);

 protected:
  void Fields(Binder& b) override;
  void Destroyed() override;

 private:
  static std::string Description(const BuffPo& buff, BufferVO& vo);
  void showTime(GameCD& par);

  Ptr<GameCD> cooldown_;
};

struct BuffListView : BaseUIView {
  static constexpr char kTemplate[] = "UI/Buff/BuffListTemplate";
  Ref<SceneNode> root;
  Ref<Button> btnClose;

  void showBuffList(const List<Ptr<BufferVO>>& listBuff) const;
  void Fields(Binder& b) override;
};

// The window that describes the player's buffs. It closes with the last of them.
class BuffListViewMediator : public WindowMediator<BuffListView> {
 public:
  BuffListViewMediator();

 private:
  void Open(const List<Ptr<BufferVO>>& buffs);
  void Update(const List<Ptr<BufferVO>>& buffs);
  void hideView() { view.Close(); }
};

}  // namespace G
