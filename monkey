#!/usr/bin/env bash
# Taps at random while the network or the server misbehaves: `./monkey --help` says how.
set -euo pipefail
cd "$(dirname "$(readlink -f "$0")")"
preset=release
[ "${CI:-}" != true ] || preset=ci
exec scripts/launch "$preset" monkey "$@"
