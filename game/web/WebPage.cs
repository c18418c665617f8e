/*
 * Walks once through the markup and turns it into Blocks in the order of the page. The position at
 * marks what is still unread. Read passes text to Write, which collects it, and tags to TakeTag,
 * which closes the collected block and opens the next through Begin and End. The fields text,
 * links, link and kind describe the block still being collected; form is the address of the latest
 * form and goes into fields and buttons.
 */
using System.Globalization;
using System.Net;
using System.Text;

namespace Tomoshibi;

/// <summary>
/// Reads a page into blocks of text, pictures, links and simple forms. It understands what the game's own pages use; other markup leaves its text behind,
/// scripts and styles leave nothing.
/// </summary>
public sealed class WebPage
{
    /// <summary>The Japanese blank, which counts as a letter; Japanese letters follow it.</summary>
    const char Wide = '\u3000';

    static readonly HashSet<string> silent = ["script", "style", "head", "template", "noscript"];

    readonly string html;
    readonly StringBuilder text = new();
    readonly List<(int, int, string)> links = [];
    int at;
    WebBlock.Sort kind = WebBlock.Sort.Paragraph;
    (int From, string Address)? link;
    string form = "";

    WebPage(string html) => this.html = html;

    public string Title { get; private set; } = "";
    public List<WebBlock> Blocks { get; } = [];

    public static WebPage Read(string html)
    {
        var page = new WebPage(html);
        page.Read();
        return page;
    }

    void Read()
    {
        while (at < html.Length)
        {
            if (html[at] != '<')
            {
                var end = html.IndexOf('<', at) is >= 0 and var next ? next : html.Length;
                Write(html[at..end]);
                at = end;
            }
            else if (html.AsSpan(at).StartsWith("<!--"))
                at = html.IndexOf("-->", at, StringComparison.Ordinal) is >= 0 and var close ? close + 3 : html.Length;
            else if (at + 1 < html.Length && (char.IsAsciiLetter(html[at + 1]) || html[at + 1] is '/' or '!'))
                TakeTag();
            else
            {
                // A lone sign, as in "a < b", is text. Moving on by one keeps the loop from
                // standing still.
                Write("<");
                at++;
            }
        }
        End();
    }

    /// <summary>Blanks and line ends are one blank, and none at the beginning; Japanese lines are joined without any.</summary>
    void Write(string written)
    {
        // Decoded only after the tags have been split off, so an escaped less-than sign remains
        // text and opens no tag. A decoded non-breaking space counts as a blank below.
        written = WebUtility.HtmlDecode(written);
        for (var i = 0; i < written.Length; i++)
        {
            if (!IsBlank(written[i]))
            {
                text.Append(written[i]);
                continue;
            }
            var isNewLine = written[i] == '\n';
            for (; i + 1 < written.Length && IsBlank(written[i + 1]); i++)
                isNewLine |= written[i + 1] == '\n';
            // Looks at the last letter already collected, so blanks on both sides of a tag also
            // become one. A run with a line end gives a blank after "a" but none after "あ", which
            // lies above U+3000.
            if (text.Length > 0 && !char.IsWhiteSpace(text[^1]) && !(isNewLine && text[^1] >= Wide))
                text.Append(' ');
        }
    }

    static bool IsBlank(char letter) => letter != Wide && char.IsWhiteSpace(letter);

    void TakeTag()
    {
        var end = html.IndexOf('>', at) is >= 0 and var found ? found : html.Length - 1;
        // Drops the slash of a self-closing tag, so "br/" is read as "br"; a closing tag keeps its
        // leading one.
        var tag = html[(at + 1)..end].TrimEnd('/');
        at = end + 1;
        var name = string.Concat(tag.TakeWhile(static letter => !char.IsWhiteSpace(letter))).ToLowerInvariant();
        switch (name)
        {
            case "br": text.Append('\n'); break;
            case "a": link = (text.Length, Attribute(tag, "href")); break;
            case "/a": EndLink(); break;
            case "h1": Begin(WebBlock.Sort.Heading); break;
            case "h2" or "h3" or "h4" or "dt" or "th": Begin(WebBlock.Sort.SubHeading); break;
            case "li": Begin(WebBlock.Sort.Item); break;
            case "hr": Begin(WebBlock.Sort.Paragraph); Blocks.Add(new(WebBlock.Sort.Divider, "")); break;
            case "img":
                // The text above must become a block first, or it would follow the picture.
                Begin(WebBlock.Sort.Paragraph);
                Blocks.Add(new(WebBlock.Sort.Picture, Attribute(tag, "alt"), Attribute(tag, "src"))
                {
                    Size = new(Number(tag, "width"), Number(tag, "height"))
                });
                break;
            case "form": Begin(WebBlock.Sort.Paragraph); form = Attribute(tag, "action"); break;
            // Other types, such as a hidden input, reach the default case and leave nothing.
            case "input" when Attribute(tag, "type") is "" or "text": AddField(WebBlock.Sort.Field, tag, Attribute(tag, "value")); break;
            case "textarea": AddField(WebBlock.Sort.LongField, tag, WebUtility.HtmlDecode(Skip("textarea"))); break;
            case "button": Begin(WebBlock.Sort.Paragraph); Blocks.Add(new(WebBlock.Sort.Button, WebUtility.HtmlDecode(Skip("button")), form)); break;
            case "title": Title = WebUtility.HtmlDecode(Skip("title")).Trim(); break;
            case "p" or "div" or "ul" or "ol" or "dl" or "dd" or "tr" or "td" or "table" or "section" or "article" or "main" or "blockquote" or "pre" or "body"
                or "/p" or "/div" or "/h1" or "/h2" or "/h3" or "/h4" or "/li" or "/ul"
                or "/ol" or "/dt" or "/dd" or "/td" or "/th" or "/tr" or "/table" or "/form":
                Begin(WebBlock.Sort.Paragraph);
                break;
            default:
                // The head is read on, since the title stands inside it; the others are jumped
                // over with their content.
                if (silent.Contains(name) && name != "head")
                    Skip(name);
                break;
        }
    }

    void AddField(WebBlock.Sort sort, string tag, string value)
    {
        Begin(WebBlock.Sort.Paragraph);
        Blocks.Add(new(sort, value, form, Attribute(tag, "name")));
    }

    /// <summary>What stands until the end of the element.</summary>
    string Skip(string name)
    {
        // Expects at just behind the opening tag and leaves it behind the closing one. Without a
        // closing tag the rest of the page counts as content.
        var close = html.IndexOf("</" + name, at, StringComparison.OrdinalIgnoreCase) is >= 0 and var found ? found : html.Length;
        var inside = html[Math.Min(at, close)..close];
        at = html.IndexOf('>', close) is >= 0 and var end ? end + 1 : html.Length;
        return inside;
    }

    void Begin(WebBlock.Sort next)
    {
        // End still needs the old kind, so the new one is set after it.
        End();
        kind = next;
    }

    void End()
    {
        // The link is closed while its text is still there. It leaves out trailing blanks, so the
        // trimming below cannot make it reach past the block.
        EndLink();
        while (text.Length > 0 && char.IsWhiteSpace(text[^1]))
            text.Length--;
        if (text.Length > 0)
            Blocks.Add(new(kind, text.ToString()) { Links = [.. links] });
        text.Clear();
        links.Clear();
    }

    /// <summary>Without the blanks at its end, which the paragraph may lose.</summary>
    void EndLink()
    {
        if (link is { } open && open.Address.Length > 0)
        {
            // In "See here " with a link from 4, to goes back from 9 to 8.
            var to = text.Length;
            while (to > open.From && char.IsWhiteSpace(text[to - 1]))
                to--;
            if (to > open.From)
                links.Add((open.From, to, open.Address));
        }
        link = null;
    }

    /// <summary>
    /// Digits alone are accepted: "120" gives 120, while "50%" and "120px" give 0.
    /// </summary>
    static float Number(string tag, string name) =>
        int.TryParse(Attribute(tag, name), NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0f;

    static string Attribute(string tag, string name)
    {
        for (var from = 0; (from = tag.IndexOf(name, from, StringComparison.OrdinalIgnoreCase)) >= 0; from += name.Length)
        {
            var value = tag.AsSpan(from + name.Length).TrimStart();
            // The name must start the tag's text after a blank and stand before an equals sign; a
            // search for "src" thus passes over "data-src" and goes on.
            if (from == 0 || !char.IsWhiteSpace(tag[from - 1]) || value.Length < 2 || value[0] != '=')
                continue;
            value = value[1..].TrimStart();
            // An unquoted value ends at the next blank, a quoted one at its own quote; if that is
            // missing, the value takes the rest of the tag.
            var quote = value.Length > 0 && value[0] is '"' or '\'' ? value[0] : ' ';
            if (quote != ' ')
                value = value[1..];
            var end = value.IndexOf(quote);
            return WebUtility.HtmlDecode((end < 0 ? value : value[..end]).ToString());
        }
        return "";
    }
}
