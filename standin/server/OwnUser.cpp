/*
 * Finds the peer's own socket in the kernel's table of TCP connections and compares its owner with
 * the user of this process.
 */
#include "standin/server/OwnUser.h"

#include <unistd.h>

#include <fstream>
#include <string>

bool IsOwnUser(int peerPort, int ownPort) {
  const auto isAt = [](const std::string& place, int port) {
    // Ports stand in hexadecimal after the colon: 0100007F:1F90 is port 8080 on the loopback
    // address.
    return place.starts_with("0100007F:") && std::stoi(place.substr(place.find(':') + 1), nullptr, 16) == port;
  };
  constexpr char kLines[] = "/proc/net/tcp";
  if (access(kLines, R_OK) != 0) return true;  // nobody tells
  std::ifstream lines(kLines);
  std::string local, remote, state, rest;
  std::getline(lines, rest);
  for (uid_t user = 0; lines >> rest >> local >> remote >> state >> rest >> rest >> rest >> user;) {
    constexpr char kOpen[] = "01";  // a closed one belongs to nobody any more
    if (isAt(local, peerPort) && isAt(remote, ownPort)) return state == kOpen && user == getuid();
    std::getline(lines, rest);
  }
  return false;
}
