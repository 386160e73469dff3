#pragma once

#include <vector>

namespace G {
class ByteArray;
}

namespace Message {

// The server opens and closes features.
class SystemOpenMessage {
 public:
  static void updateSystemOpenList(G::ByteArray& bytes);  // all that is open, at the login
  static void updateSystemOpen(G::ByteArray& bytes);      // one that opens during play
  static void closeSystemOpenList(G::ByteArray& bytes);

 private:
  static std::vector<int> ReadIds(G::ByteArray& bytes);
  static void RefreshSkillTab(int feature);
  static void FollowUp(int feature);
};

}  // namespace Message
