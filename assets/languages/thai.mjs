// Thai is written without spaces between its words. This puts an invisible character (U+200B) between them, where a line
// may break. Run `node thai.mjs` after each change of langres-th.tsv; it replaces all earlier ones.
import { readFileSync, writeFileSync } from 'node:fs';

const border = '\u200B';
const table = new URL('langres-th.tsv', import.meta.url);

// Names, words of the game that no dictionary has, and words that look wrong if a line breaks within them.
const own = `
    ไนโตร คริติคอล สกิล อะไหล่ เลเวล หลักไมล์ พิมพ์เขียว ลูกทีม ทีมงาน เกิดใหม่ กิลด์ บูสต์ คูลดาวน์ เทียร์ การ์ด แพ็ก
    โรงรถ สีรถ ถ้วยทอง ชิงถ้วย รถขนเงิน ดิวิชัน แรงก์ เรซ อัปเกรด ซูเปอร์ อัตโนมัติ สุดขีด สปอนเซอร์ เอปิก แรลลี
    ความคืบหน้า ตอนนี้ ลิ้นชัก เคล็ดลับ เสียหาย ริมทาง เหรอ เสียงดังๆ จูน เกจ คลาวด์ นิ้วโป้ง เชื้อเพลิง เมื่อไหร่
    ระหว่างทาง ติดต่อ สักครู่ วันนี้ กระบองเพชร คัดลอก ตลอดกาล ตลอดไป ก้อนโต หมดเวลา ทุกอย่าง ที่นี่ แค่ไหน ไม่ได้
    ไม่มี เข้าสู่ระบบ ออกจากระบบ แชมเปียน โพเดียม ซามิรา ซีซัน ตัวตน ซีนิท นาเดีย บอกลา ผลงาน ฟรอสต์ ราปิโด น้ำหนัก ลอตตา
    สตาร์ต สปอยเลอร์ สปาร์กส์ ออตโต อินเตอร์คูลเลอร์ เกรตา เกียร์ส เอลลา ยังไง แอโรพาร์ต แฮงก์ โทมัส โอลาฟ ไดชาร์จ
    ไฟหน้า บีมเมอร์ หมวกกันน็อก ไรออต สไปก์ ลูกศร ท่อไอเสีย คำเชิญ คำพูด กำมือ สตรีต พิป ราวด์เวล คาร์แคร์ แพนเค้ก ของขวัญ เลนแซง แชมป์ โรดพาส ทีนี้
`.split(/\s+/).filter(Boolean).sort((a, b) => b.length - a.length);
const known = new RegExp(`(${own.join('|')})`);
const dictionary = new Intl.Segmenter('th', { granularity: 'word' });
const letter = /[\u0E01-\u0E4E]/;

function words(text) {
    return text.split(known).flatMap(part => own.includes(part) ? [part] : [...dictionary.segment(part)].map(word => word.segment));
}

function withBorders(text) {
    let all = '';
    let last = '';
    for (const part of text.split(/(<[^>]*>|\\n)/)) {
        if (part.startsWith('<') || part === '\\n') {
            all += part;
            last = part === '\\n' ? '' : last;
            continue;
        }
        for (const word of words(part)) {
            // The sign ๆ repeats the word before it, and must stay on the same line.
            if (letter.test(last) && letter.test(word[0]) && word[0] !== 'ๆ')
                all += border;
            all += word;
            last = word.at(-1) ?? last;
        }
    }
    return all;
}

const lines = readFileSync(table, 'utf8').replaceAll(border, '').split('\n');
writeFileSync(table, lines.map(line => {
    const cells = line.split('\t');
    if (cells.length > 1 && !line.startsWith('#'))
        cells[1] = withBorders(cells[1]);
    return cells.join('\t');
}).join('\n'));
