/*
 * Translates common animation names into a character's own. Setup takes the first row as the
 * header of common names and builds two maps for each character, from common name to own name and
 * to offset. Reflection over the row type's fields decides which columns take part. The getters
 * read these maps and fall back to what the caller passed in.
 */
using System.Reflection;

namespace Tomoshibi;

/// <summary>Which animation a character plays for a common one. The first row holds the common names.</summary>
public sealed class motion_anim_mast_Proxy : SingletonProxy<motion_anim_mast_Proxy, motion_anim_mast_VOs, motion_anim_mast_VO>
{
    const string OffsetEnding = "_offset";

    static readonly FieldInfo[] s_Names =
        [.. typeof(motion_anim_mast_VO).GetFields()
            .Where(static field => field.FieldType == typeof(string) && field.Name != nameof(motion_anim_mast_VO.chara_id))];

    /// <summary>
    /// Pairs each name field with the one called the same plus the ending, as run with run_offset;
    /// a name without such a field is left out.
    /// </summary>
    static readonly (FieldInfo Name, FieldInfo Offset)[] s_Offsets =
        [.. s_Names.Select(static name => (name, typeof(motion_anim_mast_VO).GetField(name.Name + OffsetEnding)!))
            .Where(static pair => pair.Item2 is not null)];

    readonly Dictionary<string, Dictionary<string, string>> m_Dictionary_local = [];
    readonly Dictionary<string, Dictionary<string, float>> m_DictionaryOffst_local = [];

    public static motion_anim_mast_VO? Get_motion_anim_VO_From_id(string a_id) => Find(a_id);

    /// <summary>The common name itself when the character has no animation of its own for it.</summary>
    public static string Get_anim(string char_id, string a_anim_id) =>
        Get_anim_list(char_id)?.GetValueOrDefault(a_anim_id) ?? a_anim_id;

    /// <summary>
    /// The default covers an empty name, a missing instance, an unknown character and a name
    /// without an offset.
    /// </summary>
    public static float Get_anim_offset(string char_id, string? a_anim_id, float a_default_offset) =>
        !string.IsNullOrEmpty(a_anim_id) && singletonInstance?.m_DictionaryOffst_local.GetValueOrDefault(char_id) is { } offsets
            ? offsets.GetValueOrDefault(a_anim_id, a_default_offset)
            : a_default_offset;

    public static Dictionary<string, string>? Get_anim_list(string char_id) => singletonInstance?.m_Dictionary_local.GetValueOrDefault(char_id);

    public static void mfDebugParamSet() { }

    protected override string KeyOf(motion_anim_mast_VO row) => row.chara_id;

    protected override void Setup(List<motion_anim_mast_VO> rows)
    {
        foreach (var row in rows.Skip(1))
        {
            // The first row of a character counts; without this check a repeated chara_id would
            // make Add throw.
            if (m_Dictionary_local.ContainsKey(row.chara_id))
                continue;

            m_Dictionary_local.Add(row.chara_id, Map(s_Names.Select(name => (name, name)), rows[0], row, static cell => (string)cell));
            // The cast unboxes, so the offset fields must be exactly float.
            m_DictionaryOffst_local.Add(row.chara_id, Map(s_Offsets, rows[0], row, static cell => (float)cell));
        }
    }

    /// <summary>The values of the columns whose name cell is filled, by the common name. Of a common name that stands twice the first counts.</summary>
    static Dictionary<string, T> Map<T>(IEnumerable<(FieldInfo Name, FieldInfo Value)> columns,
        motion_anim_mast_VO common, motion_anim_mast_VO row, Func<object, T> read)
    {
        var map = new Dictionary<string, T>();
        foreach (var (name, value) in columns)
        {
            // With idle in the common row and idle_b in this one, the key is idle and the name
            // map's value idle_b; if either cell is empty, the column adds nothing.
            if (name.GetValue(row) is string { Length: > 0 } && name.GetValue(common) is string { Length: > 0 } key)
                map.TryAdd(key, read(value.GetValue(row)!));
        }

        return map;
    }
}
