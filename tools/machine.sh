# Shared by ./play and ./check: what a bare Debian or Ubuntu machine lacks.
export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1

# What .NET wants, what a window wants, and letters that the game's own typeface lacks: Korean, Japanese, Thai.
packages="ca-certificates libicu[0-9][0-9]
    libfontconfig1 libx11-6 libxext6 libgl1 libgl1-mesa-dri libegl1 libxcursor1 libxi6 libxrandr2 libxfixes3 libxss1 libxkbcommon0
    fonts-wqy-microhei fonts-tlwg-loma-ttf"

# Installs those of the named packages that are missing; a name may hold a pattern. What can't be installed is told, and
# no more: much works without, and what doesn't will say so.
need() {
    command -v apt-get >/dev/null || return 0
    local missing
    missing=$(missing "$@")
    [ -n "$missing" ] || return 0
    echo "Installing $missing"
    {
        as_root apt-get update -q
        # A name that this system doesn't know would keep back the others.
        as_root env DEBIAN_FRONTEND=noninteractive apt-get install -q -y -m --no-install-recommends -o DPkg::Lock::Timeout=60 \
            $(apt-cache pkgnames | grep -xE "${missing// /|}")
    } >/dev/null 2>&1 || true
    missing=$(missing $missing)
    [ -z "$missing" ] || echo "Not installed, \"apt-get install\" says why: $missing"
}

missing() {
    local package missing=()
    for package in "$@"; do
        dpkg-query -W -f '${Status}\n' "$package" 2>/dev/null | grep -q 'ok installed' || missing+=("$package")
    done
    echo "${missing[*]}"
}

as_root() { if [ "$(id -u)" -eq 0 ]; then "$@"; else sudo "$@"; fi; }

need_dotnet() {
    command -v dotnet >/dev/null || { echo "The .NET 10 SDK is missing: https://dotnet.microsoft.com/download"; return 1; }
}

has_display() { [ -n "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ] || [ "$(uname)" != Linux ]; }

# A display that nobody sees, until this process ends. It stands apart from the terminal: Ctrl+C would end it before the
# game has saved.
virtual_display() {
    need xvfb
    read -r DISPLAY < <(setsid sh -c 'Xvfb -displayfd 1 -screen 0 1280x720x24 -nolisten tcp &
        exec >/dev/null; tail --pid=$0 -f /dev/null; kill $!' $$ </dev/null 2>/dev/null) ||
        { echo "There is no display here, and none can be made."; return 1; }
    export DISPLAY=:$DISPLAY
    echo "There is no display here, so the game runs unseen. Ctrl+C ends it."
}
