/*
 * Provides the common ground of the martial tests: a role, the ids of the arts and materials used,
 * short ways to read the book model, and messages that open slots and meridians. The helpers go
 * through Receive like real server messages, so the notes and page updates that follow from them
 * take place, too.
 */
#pragma once

#include "features/martial/WuXueProxy.h"
#include "net/messages/Cultivation.h"
#include "net/messages/Martial.h"
#include "tests/GameTest.h"
#include "tests/GiveBook.h"
#include "tests/GiveRole.h"

// A role of school 1 without books.
class MartialTest : public GameTest {
 protected:
  using Ids = std::vector<std::int64_t>;
  static constexpr int kOuter = TestBook::kOuter, kOuter2 = TestBook::kOuter2, kInner = TestBook::kInner,
                       kInner2 = TestBook::kInner2;
  static constexpr int kScrap = 165011, kStudyItem = 165012, kUnderstandItem = 165013;

  MartialTest() { GiveRole(); }

  static G::WuXueProxy& Model() { return G::WuXueProxy::Instance(); }
  static G::WuXueProxy::Book Book(std::int64_t id) { return Model().dicWuXueVo.At(id); }
  static Ids IdsOf(const G::WuXueProxy::Books& books) {
    Ids ids;
    for (const auto& book : books) ids.push_back(book->uId);
    return ids;
  }

  // Opens the slots from the first on, each with that art or empty.
  static void GiveSlots(const std::vector<std::optional<TestBook>>& arts) {
    msg::S2CMartialPosition slots;
    for (const auto& art : arts) {
      // Positions count from 1, so the first entry of the list becomes slot 1.
      const int position = static_cast<int>(slots.martialSkillPositionMsg.size()) + 1;
      slots.martialSkillPositionMsg.push_back(
          {.positionId = position, .positionLevel = 1, .martialSkillMsg = Placed(art)});
    }
    Receive(std::move(slots));
  }
  static void GiveMeridian(int id, const std::optional<TestBook>& art = {}) {
    Receive(msg::S2CMeridianInfo{.id = id, .grade = 1, .level = 1, .martialSkillMsg = Placed(art)});
  }

 private:
  static engine::Ptr<msg::MartialSkillMsg> Placed(const std::optional<TestBook>& art) {
    // A null book means that the place is open but empty, which differs from a place that was
    // never sent.
    return art ? engine::New<msg::MartialSkillMsg>(art->id, art->item, art->study, art->stars) : nullptr;
  }
};
