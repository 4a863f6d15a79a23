# Shared by the commands at the root, which source it first: answers --help with the command's own head comment, sets
# `root`, and offers `need_packages`, `build` and `virtual_screen`.

set -euo pipefail
root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)

for argument in "$@"; do
    if [[ $argument == --help || $argument == -h ]]; then
        sed -n '1d; /^#/!q; s/^# \{0,1\}//p' "$0"
        exit
    fi
done

if ! command -v dotnet >/dev/null; then
    echo "The .NET 10 SDK is missing: install it so that 'dotnet' is on the path." >&2
    exit 1
fi

# The Debian packages that windows and texts need and this machine lacks.
missing_packages() {
    [[ ${DISPLAY-}${WAYLAND_DISPLAY-} ]] || command -v Xvfb >/dev/null || echo xvfb
    # The shipped font has no Chinese.
    [[ $(fc-list :lang=zh 2>/dev/null) ]] || echo fontconfig fonts-droid-fallback
    local libraries pair
    libraries=$(PATH=$PATH:/sbin ldconfig -p)
    for pair in libfontconfig.so.1=libfontconfig1 libEGL.so.1=libegl1 libXcursor.so.1=libxcursor1 \
        libXi.so.6=libxi6 libXrandr.so.2=libxrandr2; do
        [[ $libraries == *"${pair%=*}"* ]] || echo "${pair#*=}"
    done
}

# Installs what is missing, or names it where only root could.
need_packages() {
    local packages log
    packages=$(missing_packages | xargs)
    [[ $packages ]] || return 0
    if [[ $EUID != 0 ]] || ! command -v apt-get >/dev/null; then
        echo "This machine lacks, by Debian's names: $packages" >&2
        return
    fi
    # Commands started at the same moment take turns, and the later ones find the work done.
    exec {turn}</etc/apt
    flock "$turn"
    packages=$(missing_packages | xargs)
    if [[ $packages ]]; then
        echo "Installing $packages" >&2
        # shellcheck disable=SC2086
        log=$({ apt-get update && DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends $packages; } \
            2>&1 </dev/null) || { echo "$log" >&2; exit 1; }
    fi
    exec {turn}<&-
}

# build PROJECT [OPTION...]: silent, or else one line per fault and the end of the command. Nothing happens if no file has changed.
build() { make_program build "$@"; }

# publish PROJECT FOLDER: the same, for players. Most of the code is compiled for this machine already, so that it starts sooner.
publish() { make_program publish "$1" -c Release -p:PublishReadyToRun=true -o "$root/$2"; }

make_program() {
    local log name="$*" stamp
    stamp=$root/artifacts/built/$(tr -c '[:alnum:]\n' - <<<"${name//"$root"/}")
    if [[ -e $stamp && ! $(find "$root" \( -name .git -o -name artifacts -o -name bin -o -name obj \) -prune -o -newer "$stamp" -print -quit) ]]; then
        return
    fi
    [[ -e $root/artifacts ]] || echo "Building for the first time, which takes a minute or two." >&2
    mkdir -p "${stamp%/*}"
    touch "$stamp.$$"
    # Two commands that build the same tree at once would write the same files, so they take turns.
    # Each further builder costs more to start than it saves.
    log=$(flock --close "$root" dotnet "$1" "$root/$2" "${@:3}" -m:3 -nologo -v quiet --tl:off -clp:NoSummary 2>&1 </dev/null) && {
        mv "$stamp.$$" "$stamp"
        return
    }
    rm "$stamp.$$"
    { grep ': error ' <<<"$log" || echo "$log"; } | sed "s|$root/||g; s| \[[^]]*\]\$||; s| (https:[^ ]*)\$||" | awk '!seen[$0]++' >&2
    echo "The build failed." >&2
    exit 1
}

# Gives what this process starts, or becomes, a screen of its own that ends with it: no window opens in front of anyone.
virtual_screen() {
    command -v Xvfb >/dev/null || return 0
    coproc screen { exec setpriv --pdeathsig TERM Xvfb -displayfd 1 -screen 0 1920x1080x24 -noreset 2>/dev/null; }
    local number
    # shellcheck disable=SC2154
    read -r number <&"${screen[0]}" || { echo "The virtual screen (Xvfb) did not start." >&2; exit 1; }
    export DISPLAY=:$number
    unset WAYLAND_DISPLAY
}
