#pragma once

#include <array>

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

struct JackpotInfoVO;
struct NewLVTXJPo;

// The button of one of the island's rooms, with its number in pictures.
class RoomBtnView : public Component {
 public:
  static std::string Title(int room);  // up to 99
  void ShowNumber(int room);
  void UpdateOpen(bool open, bool show);
  void UpdateSelect(int nowIndex, int i);

 protected:
  void Fields(Binder& b) override;

 private:
  using Look = std::array<Ref<SceneNode>, 5>;  // the words before and after, then three digits

  static std::vector<std::string> Numeral(int room);

  Ref<SceneNode> unOpen_, open_, select_;
  Look gray_, brown_;
};

// The island's jackpot and its last winners.
class JackPot : public Component {
 public:
  void UpdateJackPot(const JackpotInfoVO& vo);

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  Ref<Button> close_;
  std::vector<Ref<Text>> digits_;
  std::array<Ref<Text>, 3> names_, amounts_;
};

// The grade of the player's scripture, from the island's first room on.
class ZJInfoItem : public Component {
 public:
  Ref<SceneNode> m_GoContainer;
  Ref<Text> m_TxtLv, m_TxtPercent;
  Ref<Image> m_ImgBar;

  static std::string ProgressOf(const NewLVTXJPo& grade);

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  static bool IsTop(const NewLVTXJPo& grade);
};

// The title that leads to the scripture.
class TxTitleInfo : public Component {
 public:
  Ref<Image> m_ImgTitle;

 protected:
  void Fields(Binder& b) override;
  void Started() override;
};

}  // namespace G
