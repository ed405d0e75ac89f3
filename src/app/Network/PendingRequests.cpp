/*
 * Moves a request from pending to answered when its reply arrives, and forgets both kinds when the
 * connection ends.
 */
#include "app/Network/PendingRequests.h"

namespace app {

PendingRequests pendingRequests;

void PendingRequests::clear() {
  pending_.clear();
  answered_.clear();
}

void PendingRequests::settle(int replyId) {
  // Extracting moves the map node, not the entry, so its listeners stay in place while one of them
  // is running. The wait ends last, when pending_ has room for a new request of this kind.
  answered_.insert(pending_.extract(replyId)).position->second.wait.end();
}

}  // namespace app
