#!/usr/bin/env bash
# Cuts the fonts anew to the characters that the game uses, and to those that most names of players are written
# with. Needed only when a text brings a character that no font has yet. Takes the fonts from npm (@expo-google-fonts/*) and needs Debian's "fonttools".
set -eu
here=$(cd "$(dirname "$0")" && pwd)
work=$(mktemp -d)
trap 'rm -rf "$work"' EXIT
cd "$work"

fetch() { # package, file inside it
    npm pack --silent "@expo-google-fonts/$1" > name
    tar xzf "$(cat name)" "package/$2" package/LICENSE_FONT
}

cut() { # input, output, further arguments
    pyftsubset "$1" --output-file="$here/$2" --layout-features=kern,liga,locl,ccmp,mark,mkmk,tnum --no-hinting "${@:3}"
}

# Latin with all its extensions, Cyrillic, Vietnamese, punctuation, currencies, arrows, signs.
letters=U+0020-007E,U+00A0-024F,U+0300-036F,U+0400-045F,U+0490-0491,U+1E00-1EFF,U+2000-206F,U+20A0-20BF,U+2100-214F,U+2190-2199,U+2200-22FF,U+25A0-25FF,U+2600-26FF

tables() { # the texts that a font is for
    case $1 in
        JP) echo "$here/../languages/langres-ja.tsv" ;;
        KR) echo "$here/../languages/langres-ko.tsv" ;;
        TC) echo "$here/../languages/langres-zh-cht.tsv" ;;
    esac
}

# Characters in everyday use, as taught at schools in Japan, Korea and Taiwan. The font for simplified Chinese only adds
# characters that the Japanese and traditional Chinese sets lack; those that they share look alike.
python3 - <<'EOF'
def those(codec, rows, cells=range(0xA1, 0xFF)):
    made = (bytes([row, cell]).decode(codec, "ignore") for row in rows for cell in cells)
    return {one for one in made if len(one) == 1}

japanese = those("euc_jp", range(0xB0, 0xD0))
traditional = those("big5", range(0xA4, 0xC7), [*range(0x40, 0x7F), *range(0xA1, 0xFF)])
sets = {
    "JP": japanese,
    "KR": those("euc_kr", range(0xB0, 0xC9)),
    "TC": traditional,
    "SC": those("gb2312", range(0xB0, 0xD8)) - japanese - traditional,
}
for name, characters in sets.items():
    with open(f"everyday-{name}.txt", "w", encoding="utf-8") as file:
        file.write("".join(sorted(characters)))
EOF

# These two fonts keep the glyph (a box) that is shown for a character that no font has.
fetch nunito 800ExtraBold/Nunito_800ExtraBold.ttf
cut package/800ExtraBold/Nunito_800ExtraBold.ttf Nunito-ExtraBold.ttf --unicodes=$letters --notdef-outline
fetch nunito 900Black/Nunito_900Black.ttf
cut package/900Black/Nunito_900Black.ttf Nunito-Black.ttf --unicodes=$letters --notdef-outline
cp package/LICENSE_FONT "$here/Nunito-OFL.txt"

fetch noto-sans 700Bold/NotoSans_700Bold.ttf
cut package/700Bold/NotoSans_700Bold.ttf NotoSans-Bold.ttf --unicodes=U+0020-007E,U+0370-03FF,U+0460-052F,U+2190-21FF,U+2200-22FF,U+25A0-25FF
cp package/LICENSE_FONT "$here/NotoSans-OFL.txt"
fetch noto-sans-thai 700Bold/NotoSansThai_700Bold.ttf
cut package/700Bold/NotoSansThai_700Bold.ttf NotoSansThai-Bold.ttf --unicodes=U+0E00-0E7F,U+25CC

# Only needed for players' names.
fetch noto-sans-arabic 700Bold/NotoSansArabic_700Bold.ttf
cut package/700Bold/NotoSansArabic_700Bold.ttf NotoSansArabic-Bold.ttf --unicodes=U+0600-06FF,U+25CC,U+FDFC --layout-features+=init,medi,fina,rlig,calt
cp package/LICENSE_FONT "$here/NotoSansArabic-OFL.txt"
fetch noto-sans-hebrew 700Bold/NotoSansHebrew_700Bold.ttf
cut package/700Bold/NotoSansHebrew_700Bold.ttf NotoSansHebrew-Bold.ttf --unicodes=U+0591-05F4
cp package/LICENSE_FONT "$here/NotoSansHebrew-OFL.txt"

for kin in JP KR SC TC; do
    fetch "noto-sans-${kin,,}" "700Bold/NotoSans${kin}_700Bold.ttf"
    cat "$here/extra.txt" "everyday-$kin.txt" $(tables "$kin") > "text-$kin.txt"
    cut "package/700Bold/NotoSans${kin}_700Bold.ttf" "NotoSans$kin-Bold.ttf" --text-file="text-$kin.txt" --unicodes=U+2190-2193,U+25B2,U+25B3,U+25BC,U+25CF,U+2605,U+2606,U+3000-30FF,U+FF01-FF5E
done
cp package/LICENSE_FONT "$here/NotoSansCJK-OFL.txt"
ls -l "$here"
