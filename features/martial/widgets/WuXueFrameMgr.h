#pragma once

#include "util/Singleton.h"

namespace G {

// The animated frames of the martial arts' qualities, loaded once and kept hidden for the widgets to copy.
class WuXueFrameMgr : public ScriptletSingleton<WuXueFrameMgr> {
 public:
  static constexpr int kQualities = 6;

  // Starts the loads, the first time.
  static void InitDic();
  // For a quality that isn't there, that of quality 1; none while that one is missing, too.
  static Ref<SceneNode> GetImgQuailty(int id);

 private:
  friend class WuXueFrames;

  void CreateImgQuailty(int index);
  static Ref<SceneNode> Arrived(int quality);

  bool loading_ = false;
  std::map<int, Ref<SceneNode>> dicImgQuailty;
};

// One widget's copies of the frames. A tap on one goes up to the widget.
class WuXueFrames {
 public:
  // Copies those that it lacks and that have arrived by now.
  void Build(const Component& owner, float scale = 1.4f);
  // That one alone; none for 0.
  void Show(int quality) const;
  // A copy of the owner takes over the copies of the frames.
  void Fields(Binder& b) { b.State(copies_); }

 private:
  std::vector<Ref<SceneNode>> copies_;  // by quality, from 1
};

}  // namespace G
