#!/usr/bin/env bash
# tools/ahead.sh
#
# Plays the game's start, and notes what the runtime had to compile meanwhile: mostly the framework's own classes over ours. From then
# on the game comes with that compiled. Nothing breaks when these have changed, it only helps less:
# run it then, and commit src/client/ahead.

. "$(dirname "$0")/setup.sh"
need_packages
build tools/ahead/ahead.csproj
# What was compiled for players has the last notes in it, and would be taken as it is: then only the rest would be noted.
rm -rf "$root/src/client/obj/Release/net10.0/R2R"
publish src/client/client.csproj artifacts/ahead --self-contained -p:NotesAhead=true
virtual_screen
export DOTNET_STARTUP_HOOKS=$root/tools/ahead/bin/Debug/net10.0/vantrel.ahead.dll VANTREL_AHEAD
data=$(mktemp -d)
trap 'kill $(jobs -p) 2>/dev/null || :; rm -rf "$data"' EXIT

# note GOAL [OPTION...]: the second time it is as for players, who have started it before.
note() {
    for _ in 1 2; do
        VANTREL_AHEAD=$root/src/client/ahead/$1.mibc
        "$root/artifacts/ahead/vantrel.client" play --data "$data" --situation returning-player --for 120 --until "$@" 2>/dev/null
    done
}

note home
note search --scene Collection
