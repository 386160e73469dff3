#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// Keys that press a part of the screen as a finger does, and only what a finger could reach.
class HotKey : public Component {
 public:
  static void Add(const Ref<SceneNode>& part, std::initializer_list<int> keys);
  static void Add(const Ref<Component>& part, std::initializer_list<int> keys);
  static void AddEnter(const Ref<SceneNode>& part);  // both keys of that name
  static void AddEnter(const Ref<Component>& part);
  static bool IsEnter();  // one of them is being let go of, which ends its press

  bool Takes(int key) const { return std::ranges::count(keys_, key) > 0; }
  bool TakesNone() const { return keys_.empty(); }  // no key shall press this part
  void Press(int key);                              // until the player lets go of it

 protected:
  void Frame() override;
  void Disabled() override;

 private:
  std::vector<int> keys_;
  int held_ = 0;
};

// Enter in the field presses the button, as long as the field holds anything.
void EnterPresses(const Ref<TextInput>& field, const Ref<Component>& button);
// The same, and the field is ready for the next line. An empty one is left, unless it `stays`.
void EnterSends(const Ref<TextInput>& field, const Ref<Component>& button, bool stays = false);

}  // namespace G
