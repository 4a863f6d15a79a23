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

# build PROJECT...: for whoever works on the game, several at once too. Silent, or else one line per fault and the end of the
# command. Nothing happens if no file has changed.
build() {
    local projects
    if (($# > 1)); then
        projects=artifacts/built/$(cksum <<<"$*" | tr ' ' -).slnf
        mkdir -p "$root/artifacts/built"
        printf '{"solution": {"path": "../../vantrel.slnx", "projects": [%s]}}' "$(printf '"%s"\n' "$@" | paste -sd,)" >"$root/$projects"
        set -- "$projects"
    fi
    make_program build "$1"
}

# publish PROJECT FOLDER [OPTION...]: for players. Most of the code is compiled for this machine already, so that it starts sooner.
publish() {
    make_program publish "$1" -c Release -p:PublishReadyToRun=true -p:WithoutContent=true -o "$root/$2" "${@:3}"
    pack
}

# Lists what programs are made of.
sources() {
    (cd "$root" && find src server tests tools benchmarks content/{art,fonts,cards,texts} ./*.{props,targets,slnx,json,txt} .editorconfig \
        \( -name bin -o -name obj -o -name '*.sh' -o -name '*.md' \) -prune -o -type f "$@" -print)
}

# is_made STAMP: whether nothing has changed since the program was made for which it stands. It lists the files of that time.
is_made() { [[ -e $1 && ! $(sources -newer "$1" -print -quit) ]] && sources | cmp -s - "$1"; }

# is_worked_on: whether this tree differs from the committed one, or was built by somebody who works on it within the last day.
is_worked_on() { [[ $(git -C "$root" status --porcelain 2>/dev/null) || $(find "$root/artifacts/built" -name 'build-*' -mtime -1 2>/dev/null) ]]; }

stamp_of() { echo "$root/artifacts/built/$(tr -c '[:alnum:]\n' - <<<"${*//"$root"/}")"; }

make_program() {
    local log options=(-m:3) stamp known all changed
    stamp=$(stamp_of "$@") all=$(stamp_of build vantrel.slnx)
    # Whoever has built everything has built this.
    if [[ $1 == build && $all -nt $stamp ]]; then known=$all; else known=$stamp; fi
    ! is_made "$known" || return 0
    [[ -e $root/src/engine/obj ]] || echo "Building for the first time, which takes a few minutes." >&2
    mkdir -p "${stamp%/*}"
    if [[ -e $known && $1 == build ]]; then
        changed=$(sources -newer "$known")
        # Each further builder costs more to start than it saves, unless there is much to do.
        (($(wc -l <<<"$changed") > 40)) || options=(-m:1)
        # Packages are looked for again only when a project has changed.
        [[ $changed == *.@(csproj|props|targets)* ]] || options+=(--no-restore)
    fi
    sources >"$stamp.$$"
    # Two commands that build the same tree at once would write the same files, so they take turns.
    log=$(flock --close "$root" dotnet "$1" "$root/$2" "${@:3}" "${options[@]}" -nologo -v quiet --tl:off -clp:NoSummary 2>&1 </dev/null) && {
        mv "$stamp.$$" "$stamp"
        return
    }
    rm "$stamp.$$"
    { grep ': error ' <<<"$log" || echo "$log"; } | sed "s|$root/||g; s| \[[^]]*\]\$||; s| (https:[^ ]*)\$||" | awk '!seen[$0]++' >&2
    echo "The build failed." >&2
    exit 1
}

# Packs what players download, if only content has changed since that was last done: builds do it too.
pack() {
    local log host=$root/artifacts/host packer
    [[ $(find "$root/content" -newer "$host/packed.txt" -print -quit) ]] || return 0
    packer=$(ls -t "$root"/tools/content/bin/*/net10.0/vantrel.tools.dll | head -n 1)
    touch "$host.$$"
    log=$(flock --close "$root" dotnet "$packer" pack "$root/content" "$host" 2>&1) || { echo "${log#*error : }" >&2; rm "$host.$$"; exit 1; }
    touch -r "$host.$$" "$host/packed.txt"
    rm "$host.$$"
}

# Gives what this process starts, or becomes, a screen of its own that ends with it: no window opens in front of anyone. Ctrl+C is
# for the program alone, which still needs the screen to end well.
virtual_screen() {
    command -v Xvfb >/dev/null || return 0
    coproc screen { exec setsid setpriv --pdeathsig TERM Xvfb -displayfd 1 -screen 0 1920x1080x24 -noreset 2>/dev/null; }
    local number
    # shellcheck disable=SC2154
    read -r number <&"${screen[0]}" || { echo "The virtual screen (Xvfb) did not start." >&2; exit 1; }
    export DISPLAY=:$number
    unset WAYLAND_DISPLAY
}
