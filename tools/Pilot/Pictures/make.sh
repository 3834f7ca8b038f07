#!/bin/sh
# Takes the pictures of the README anew. Needs ImageMagick.
set -e
cd "$(dirname "$0")/../../.."
${PILOT:-dotnet run --project tools/Pilot --} tools/Pilot/Pictures/readme.pilot --size 750x1000
for picture in headquarters cabin map; do
  convert "$picture.png" -resize 600x800 -strip -quality 84 "tools/Pilot/Pictures/$picture.jpg"
  rm "$picture.png"
done
