#pragma once

#include "ui/Window.h"
#include "ui/widgets/BattleBoard.h"

namespace G {

struct LongmenPo;

// The dragon gates: which the team stands before, the way in, and the cards behind a gate that was won.
class DragonGateMediator : public WindowMediator<BattleBoardView> {
 public:
  static constexpr char kTemplate[] = "UI/Dragonview/DragonView";

  DragonGateMediator();

 private:
  enum class Page { Gates, Cards };

  static std::string NameOf(const LongmenPo& gate);
  static std::string NameOf(std::int64_t roleId);
  static BattleBoard Gates();
  BattleBoard Cards() const;

  void ShowGates();
  void ShowCards();
  void Open(Page page);
  void OnProgress();
  void Refresh();
  void Enter();
  void AskToFollow(int gate);
  void NoteCard();
  void NoteDrop();
  void Note(std::int64_t roleId, const std::string& what);
  void Close();

  Page page_ = Page::Gates;
  std::vector<BattleBoard::Row> picks_;  // since the gate was won
};

}  // namespace G
