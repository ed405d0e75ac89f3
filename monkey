#!/usr/bin/env bash
# Taps at random while the network or the server misbehaves: `./monkey --help` says how.
set -euo pipefail
cd "$(dirname "$(readlink -f "$0")")"
preset=release
[ "${CI:-}" != true ] || preset=ci
scripts/install >&2
if ! log=$(scripts/build "$preset" monkey 2>&1); then
  echo "$log" >&2
  exit 1
fi
exec "build/$preset/monkey" "$@"
