/*
 * Turns each pair of bone script and drawing into a packed figure file. Plan lists the pairs, and
 * Make does the work for one: it reads bones into joints, cuts the pictures that the parts name,
 * and then reads the motions. That order matters, because parts look up joints and motions look up
 * both joints and slots. Positions are read in the drawing's units with y downwards and stored
 * relative to a bone with y upwards. Mistakes that Make finds in the script end in a
 * ContentException with the line of the element.
 */
using System.Globalization;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>
/// Makes things that move: content/figures/NAME.svg has their pictures, each a group where it stands at rest, NAME.xml the bones, in the drawing's places,
/// what hangs on them, the lowest first, and the motions. They go by "figures/NAME" and are as large on a canvas as they are drawn.
/// <code>
/// &lt;bone name="lid" in="box" at="30,60"/>
/// &lt;part name="flame" bone="lid" pictures="small large" blend="Add"/>
/// &lt;motion name="open">&lt;move of="lid" what="Rotation" keys="0: 0 Smooth; 0.4: 60"/>&lt;show part="flame" picture="large" at="0.2"/>&lt;/motion>
/// </code>
/// A part shows the first of its pictures at rest; one that begins hidden says hidden="true". Several parts may show the same picture.
/// </summary>
sealed class ThingMaker : IMaker
{
    const string Folder = "figures";
    /// <summary>Pixels for a unit.</summary>
    const float Detail = 2f;

    public string Code => "people";

    public IEnumerable<Piece> Plan(Sources sources)
    {
        var palette = Path.Combine(sources.Folder, "art", "palette.svg");
        // The script, its drawing and the palette are all named as inputs of the piece, as Make
        // reads all three.
        return sources.Files(Folder, "*.xml")
            .Select(file => new Piece(file[sources.Folder.Length..], [file, Path.ChangeExtension(file, "svg"), palette],
                _ => [Make(file, $"{Folder}/{sources.NameOf(file, Folder)}", palette)]));
    }

    static Made Make(string file, string name, string palette)
    {
        // Fault reads the line number from the element, which is only there because line info is
        // asked for here.
        var script = XElement.Load(file, LoadOptions.SetLineInfo);
        var colours = XElement.Load(palette);
        var drawing = Picture.Load(Path.ChangeExtension(file, "svg"), colours);
        // The defs of palette and drawing go into every cut picture, so that a group can still
        // refer to them when it stands without the rest of the drawing.
        var shared = colours.Elements().Where(IsShared).Concat(drawing.Elements().Where(IsShared)).ToArray();
        // The id is the key by which parts find a group. A repeated id throws here, and so does a
        // second element without one.
        var groups = drawing.Elements().Where(static element => !IsShared(element)).ToDictionary(static element => (string?)element.Attribute("id") ?? "");

        var data = new SkeletonData { Name = name, UnitsPerPixel = 1f };
        var joints = new Dictionary<string, SKPoint>();
        foreach (var bone in script.Elements("bone"))
        {
            var (own, parent, at) = (Text(bone, "name"), Text(bone, "in"), Point(bone));
            // Only the first bone may lack a parent, and it gets offset 0, 0 wherever it stands.
            // Any other needs a parent listed before it: with "box" at 30,80, a "lid" at 30,60 is
            // stored as 0, 20, the y turned round.
            var from = parent.Length == 0 ? joints.Count == 0 ? at : throw Fault(bone, "only the first bone stands alone")
                : joints.TryGetValue(parent, out var known) ? known
                : throw Fault(bone, $"no bone {parent} before it");
            joints[own] = at;
            data.Bones.Add(new(own, parent, at.X - from.X, from.Y - at.Y));
        }

        var (sheet, pictures, places) = (new Sheet(), new List<PictureData>(), new Dictionary<string, SKRect>());
        foreach (var part in script.Elements("part"))
        {
            var (slot, bone) = (Text(part, "name"), Text(part, "bone"));
            if (!joints.TryGetValue(bone, out var joint))
                throw Fault(part, $"no bone {bone}");
            // A part without pictures shows the group that has its own name.
            var choices = Text(part, "pictures") is { Length: > 0 } several ? several.Split(' ') : [slot];
            foreach (var choice in choices)
            {
                if (!groups.TryGetValue(choice, out var group))
                    throw Fault(part, $"the drawing has no group {choice}");
                // Parts may share a picture: it is cut and put on the sheet once, while each part
                // still gets its own entry, measured from its own joint.
                if (!places.TryGetValue(choice, out var place))
                {
                    // XElement copies nodes that already have a parent, so the drawing and the
                    // shared defs stay whole for the next cut.
                    using var picture = Picture.Cut(new XElement(drawing.Name, drawing.Attributes(), shared, group), Detail)
                        ?? throw Fault(part, $"{choice} is empty");
                    // Offset.Y counts from the bottom edge, places from the top. With a full
                    // height of 200, an offset of 40 and a bitmap 60 high, the bottom is 160 and
                    // the top 100, which are 80 and 50 units.
                    var bottom = picture.FullSize.Height - picture.Offset.Y;
                    places[choice] = place = new(picture.Offset.X / Detail, (bottom - picture.Bitmap.Height) / Detail,
                        (picture.Offset.X + picture.Bitmap.Width) / Detail, bottom / Detail);
                    sheet.Add(choice, SKImage.FromBitmap(picture.Bitmap));
                }
                // The entry holds the picture's middle as seen from the joint: a place from 20,50
                // to 40,80 on a joint at 30,60 gives 0, -5 and a size of 20 by 30.
                pictures.Add(new(slot, choice, choice, place.MidX - joint.X, joint.Y - place.MidY, place.Width, place.Height));
            }
            data.Slots.Add(new(slot, bone, Text(part, "hidden") == "true" ? "" : choices[0],
                Text(part, "blend") == nameof(Blend.Add) ? Blend.Add : Blend.Alpha));
        }
        data.Skins = [new("default", pictures)];
        data.Animations = [.. script.Elements("motion").Select(motion => Motion(motion, data))];
        (var png, data.Regions) = sheet.Pack();
        return Made.Of<Figure>(name, FigureFile.Write(data, png));

        SkeletonAnimation Motion(XElement motion, SkeletonData figure)
        {
            var tracks = motion.Elements("move").Select(move =>
            {
                var (of, what) = (Text(move, "of"),
                    Enum.TryParse(Text(move, "what"), out SkeletonProperty found) ? found : throw Fault(move, "what does it move?"));
                // Properties from Red onwards belong to a slot, those before it to a bone, so the
                // name is looked up in one or the other.
                var isKnown = what >= SkeletonProperty.Red ? figure.Slots.Exists(slot => slot.Name == of) : joints.ContainsKey(of);
                return isKnown
                    ? new SkeletonKeys(of, what, new([.. Text(move, "keys").Split(';').Select(key => ReadKey(move, key))]))
                    : throw Fault(move, $"nothing is named {of}");
            }).ToList();
            if (tracks.Count == 0)
                throw Fault(motion, "nothing moves");
            // The length is the latest last key among the moves; the times of shows do not count.
            return new()
            {
                Name = Text(motion, "name"), Tracks = tracks, Length = tracks.Max(static track => track.Keys.Items[^1].Time),
                Pictures = [.. motion.Elements("show")
                    .Select(show => new PictureKey(Number(show, Text(show, "at")), Text(show, "part"), Text(show, "picture")))],
            };
        }

        ValueKey ReadKey(XElement move, string text)
        {
            // "0: 0 Smooth" gives time 0, value 0 and Smooth; " 0.4: 60" has no curve and becomes
            // Linear. A semicolon after the last key leaves an empty text, which is a fault.
            if (text.Split([':', ' '], StringSplitOptions.RemoveEmptyEntries) is not [var time, var value, .. var rest])
                throw Fault(move, $"\"{text}\" is no key");
            return new(Number(move, time), Number(move, value), rest is [var curve] && Enum.TryParse(curve, out KeyCurve named) ? named : KeyCurve.Linear);
        }

        SKPoint Point(XElement element) =>
            Text(element, "at").Split(',') is [var x, var y] ? new(Number(element, x), Number(element, y)) : throw Fault(element, "at is no point");
        // An absent attribute counts as 0, so a show without "at" comes at the start. The
        // invariant culture keeps the point as decimal sign on every machine.
        float Number(XElement element, string text) => text.Length == 0 ? 0f : float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number
            : throw Fault(element, $"\"{text}\" is no number");
        ContentException Fault(XElement element, string text) => ContentException.At(file, ((IXmlLineInfo)element).LineNumber, text);
    }

    static string Text(XElement element, string attribute) => (string?)element.Attribute(attribute) ?? "";
    static bool IsShared(XElement element) => element.Name.LocalName == "defs";
}
