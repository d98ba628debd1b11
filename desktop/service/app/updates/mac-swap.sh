#!/bin/bash
# Puts the bundle of a downloaded update in the place of the installed one: PID ARCHIVE BUNDLE.
pid=$1
archive=$2
bundle=$3
old="$bundle.old"

while kill -0 "$pid" 2>/dev/null; do sleep 0.3; done

unpacked=$(mktemp -d) || { /usr/bin/open "$bundle"; exit 1; }
give_up() {
  rm -rf "$unpacked"
  /usr/bin/open "$bundle"
  exit 1
}

/usr/bin/ditto -x -k "$archive" "$unpacked" || give_up
new=
for entry in "$unpacked"/*.app; do
  [ -e "$entry" ] && new=$entry && break
done
[ -n "$new" ] || give_up

if rm -rf "$old" && mv "$bundle" "$old"; then
  if /usr/bin/ditto "$new" "$bundle"; then
    rm -rf "$old"
  else
    rm -rf "$bundle"
    mv "$old" "$bundle"
  fi
fi

/usr/bin/xattr -dr com.apple.quarantine "$bundle" 2>/dev/null
/usr/bin/open "$bundle"
rm -rf "$unpacked"
