# Shared by ./play and ./check: what a bare Debian or Ubuntu machine lacks for a window.

window_packages="libgl1 libgl1-mesa-dri libegl1 libfontconfig1 libx11-6 libxext6 libxcursor1 libxi6 libxrandr2 libxfixes3 libxss1 libxkbcommon0"

# Installs those of the named packages that are missing.
need() {
    command -v dpkg-query >/dev/null || return 0
    local missing=() package
    for package in "$@"; do
        dpkg-query -W -f '${Status}' "$package" 2>/dev/null | grep -q 'ok installed' || missing+=("$package")
    done
    [ ${#missing[@]} -eq 0 ] && return 0
    local sudo=""
    [ "$(id -u)" -eq 0 ] || sudo="sudo"
    echo "Installing ${missing[*]}"
    { $sudo apt-get update -q && DEBIAN_FRONTEND=noninteractive $sudo apt-get install -q -y --no-install-recommends "${missing[@]}"; } >/tmp/gorvins-install.log 2>&1 ||
        { tail -n 5 /tmp/gorvins-install.log; echo "These packages could not be installed: ${missing[*]}"; return 1; }
}

# What .NET itself wants. The language library has its version in its name.
need_dotnet() {
    command -v dotnet >/dev/null || { echo "The .NET 10 SDK is missing: https://dotnet.microsoft.com/download"; return 1; }
    need ca-certificates openssl || return 1
    ldconfig -p 2>/dev/null | grep -q libicuuc && return 0
    command -v apt-cache >/dev/null || return 0
    need "$(apt-cache pkgnames libicu | grep -E '^libicu[0-9]+$' | sort -V | tail -n 1)"
}

has_display() { [ -n "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ] || [ "$(uname)" != Linux ]; }
