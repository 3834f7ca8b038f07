#!/bin/sh
# Makes the snapshot that comes with the game anew; run it when records have changed.
set -e
cd "$(dirname "$0")/../../.."
data=$(mktemp -d)
target="content/cheats/PreLoadedSaves/Saves_BK_preloaded_HQ FTUE Completed"
${PILOT:-dotnet run --project tools/Pilot --} tools/Pilot/Snapshot/preloaded.pilot --cheats --tutorials --data "$data"
rm -rf "$target"
mkdir -p "$target"
for save in "$data"/Saves_BK_*_Preloaded/*.data; do
  cp "$save" "$target/$(basename "$save" .data).txt"
done
rm "$target"/Airplane_[1-9]*.txt # those that are not owned begin anew
rm -rf "$data"
