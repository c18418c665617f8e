/*
 * Turns stage descriptions into walkable grids, written as scene text. Plan picks the stages that
 * name a grid and lists the files of the things placed there as sources of the piece. Make then
 * collects boxes in stage coordinates, tests the middle of each cell against them and writes every
 * row as runs of equal cells. Positions come from PlaceOf, which adds up the "at" of an element
 * and its ancestors, and numbers that can't be read end in an error with file and line.
 */
using System.Globalization;
using System.Text;
using System.Xml;
using System.Xml.Linq;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>
/// Plans the ways of each stage that names one (m_NavMeshName): a grid over its maps, closed where a thing stands that never breaks, and of another kind where
/// something lies on the ground. The scene "battle_navmesh/NAME" holds it.
/// </summary>
sealed class NavMeshMaker : IMaker
{
    const string Stages = "bundles/battle_map", Things = "bundles/battle_enemy";
    const float CellSize = 0.2f;
    /// <summary>Whoever walks there has a body.</summary>
    const float BodySize = 0.3f;
    const char Closed = '-';

    readonly record struct Box(float Left, float Right, float Front, float Back)
    {
        /// <summary>
        /// The borders are outside, so boxes that only touch share no point.
        /// </summary>
        public bool Has(float x, float z) => x > Left && x < Right && z > Front && z < Back;
    }

    public string Code => "ways";

    public IEnumerable<Piece> Plan(Sources sources)
    {
        foreach (var file in sources.Files(Stages, "*.xml"))
        {
            var stage = Load(file);
            if ((string?)stage.Element(nameof(BattleStageParam))?.Attribute(nameof(BattleStageParam.m_NavMeshName)) is not { Length: > 0 } name)
                continue;
            // One thing may be placed many times but is loaded once. Those without a gimmick file
            // drop out here, and Make passes over their placements.
            var things = stage.Descendants(nameof(BattleMapEnemyParam))
                .Select(static placement => (string?)placement.Attribute(nameof(BattleMapEnemyParam.m_EnemyId)) ?? "").Distinct()
                .Select(id => Path.Combine(sources.Folder, Things, id, "gimmick", id + ".xml")).Where(File.Exists).ToArray();
            yield return new($"ways {name}", [file, .. things],
                _ => [Make(name, stage, things.ToDictionary(static thing => Path.GetFileNameWithoutExtension(thing), Load))], Audience.Server);
        }
    }

    /// <summary>
    /// Fault needs both options to tell the file and the line.
    /// </summary>
    static XElement Load(string file) => XElement.Load(file, LoadOptions.SetBaseUri | LoadOptions.SetLineInfo);

    static Made Make(string name, XElement stage, Dictionary<string, XElement> things)
    {
        // A stage needs at least one map, since Min throws on an empty array.
        var areas = stage.Descendants("BattleMapParam").Select(static map => Area(map)).ToArray();
        var (left, right, front, back) = (areas.Min(static area => area.Left), areas.Max(static area => area.Right),
            areas.Min(static area => area.Front), areas.Max(static area => area.Back));
        List<Box> closed = [], covered = [];
        foreach (var placement in stage.Descendants(nameof(BattleMapEnemyParam)))
        {
            if (!things.TryGetValue((string?)placement.Attribute(nameof(BattleMapEnemyParam.m_EnemyId)) ?? "", out var thing))
                continue;
            // The element around the placement carries its position and scale.
            var place = PlaceOf(placement.Parent);
            var scale = Numbers(placement.Parent, "scale", 3, 1f);
            // Half sizes grow by half of what the scale exceeds 1: a parameter of 2 at scale 3
            // reaches 2 + 1 = 3 to each side. Ground is tested first, so a thing with both parts
            // never closes cells.
            if (thing.Element(nameof(BattleGimmickGround)) is { } ground)
                covered.Add(Around(place, Number(ground, "m_ShapeParam2") + (scale[0] - 1f) / 2f, Number(ground, "m_ShapeParam3") + (scale[2] - 1f) / 2f));
            else if (thing.Element(nameof(BattleWallCollision)) is not null
                && thing.Element(nameof(BattleGimmickBlock)) is null && thing.Element(nameof(BoxCollider)) is { } box)
            {
                // Widened by the body, because ways are planned for a point: a box of size 1
                // closes 0.5 + 0.3 = 0.8 to each side.
                var size = Numbers(box, "size", 3, 1f);
                closed.Add(Around(place, size[0] / 2f + BodySize, size[2] / 2f + BodySize));
            }
        }

        var scene = new StringBuilder();
        // Another culture could write decimal commas, which would mix with those between the
        // numbers of the corner.
        scene.Append(CultureInfo.InvariantCulture, $"<scene><object name=\"Ways\"><NavMesh m_CellSize=\"{CellSize}\" m_Corner=\"{left},0,{front}\" m_Rows=\"");
        // Rounded because the quotient can fall just short of a whole number, and cutting it off
        // would lose a row or column.
        var (width, depth) = ((int)MathF.Round((right - left) / CellSize), (int)MathF.Round((back - front) / CellSize));
        for (var row = 0; row < depth; row++)
        {
            var z = front + (row + 0.5f) * CellSize;
            var kinds = new string([.. Enumerable.Range(0, width).Select(column => KindOf(left + (column + 0.5f) * CellSize, z))]);
            scene.Append(row == 0 ? "" : "; ").AppendJoin(' ', Runs(kinds));
        }
        scene.Append("\"/></object></scene>");
        return Made.Of<Scene>($"Assets/ExternalResources/battle_navmesh/{name}.scene", Encoding.UTF8.GetBytes(scene.ToString()));

        // Closed wins over covered, and whatever lies outside all maps is closed too. An area
        // becomes a single digit, so its number must stay below 10.
        char KindOf(float x, float z) => !Array.Exists(areas, area => area.Has(x, z)) || closed.Exists(box => box.Has(x, z)) ? Closed
            : (char)('0' + NavMeshArea.GetAreaFromName(covered.Exists(box => box.Has(x, z)) ? NavMeshArea.GroundGimmick : NavMeshArea.Ground));
    }

    /// <summary>
    /// "--000" becomes "2:-" and "3:0".
    /// </summary>
    static IEnumerable<string> Runs(string kinds)
    {
        for (var from = 0; from < kinds.Length;)
        {
            var to = from;
            while (to < kinds.Length && kinds[to] == kinds[from])
                to++;
            yield return $"{to - from}:{kinds[from]}";
            from = to;
        }
    }

    /// <summary>
    /// Width and depth are half sizes, measured from the middle.
    /// </summary>
    static Box Around((float X, float Z) place, float width, float depth) => new(place.X - width, place.X + width, place.Z - depth, place.Z + depth);

    static Box Area(XElement map)
    {
        // The area holds a corner and a size: -5, 0, 10, 20 on a map at 2, 3 spans -3 to 7 and 3
        // to 23.
        var (x, z) = PlaceOf(map.Parent);
        var area = Numbers(map, "m_MoveArea", 4, 0f);
        return new(area[0] + x, area[0] + x + area[2], area[1] + z, area[1] + z + area[3]);
    }

    static (float X, float Z) PlaceOf(XElement? element)
    {
        var (x, z) = (0f, 0f);
        // Only shifts are added up; a scale further up has no effect on the position.
        for (; element is not null; element = element.Parent)
        {
            var at = Numbers(element, "at", 3, 0f);
            (x, z) = (x + at[0], z + at[2]);
        }
        return (x, z);
    }

    static float Number(XElement element, string name) => Numbers(element, name, 1, 0f)[0];

    /// <summary>
    /// A missing attribute or element gives the preset, but text that doesn't hold the right count
    /// of numbers is an error.
    /// </summary>
    static float[] Numbers(XElement? element, string name, int count, float preset) =>
        (string?)element?.Attribute(name) is not { } text ? [.. Enumerable.Repeat(preset, count)]
        : PlainValue.Floats(text, count) ?? throw Fault(element, $"{name}=\"{text}\" needs {count} numbers");

    static ContentException Fault(XElement element, string text) =>
        ContentException.At(new Uri(element.BaseUri).LocalPath, ((IXmlLineInfo)element).LineNumber, text);
}
