#pragma once

#include <deque>

#include "engine/scene/Routine.h"
#include "framework/DataModelManager.h"
#include "ui/Window.h"

namespace G {

struct NewLinesPo;

// A small box at the side of the screen with one line in it.
class NpcMiniDialogPanel : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/NpcDialog/NpcMiniDialogPanel";

  Ref<SceneNode> m_GoContainer;
  Ref<TextureImage> m_ImgHead;
  Ref<Text> m_TxtName, m_TxtInfo;
  float InitContainerPosX = 0;  // where the box rests

  void SetData(const NewLinesPo& line) const;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
};

// Plays remarks that don't stop the game, one dialog after another.
class NpcMiniDialogMediator : public WindowMediator<NpcMiniDialogPanel>, public IDataModel {
 public:
  NpcMiniDialogMediator();
  void Reset() override;

 private:
  static constexpr float m_FloatEaseSec = 0.4f, kHiddenX = -600;

  void Open(int dialog);
  void OnFirstMeeting(int npcId);
  void MakeWay(bool talks);
  Routine Play(std::vector<Row<NewLinesPo>> lines);
  bool Show(const NewLinesPo& line);  // false when the line is faulty or the window has gone
  void SlideTo(float x);
  void StopPlaying();
  void OpenNext();

  std::deque<int> m_QueIDs;
  RoutineHandle playing_;  // on a host that outlives the window
};

}  // namespace G
