/*
 * Reads constants that are stored as text in rows keyed by id, and converts them on request. Setup
 * reads two of them ahead into fields, which the upper-case properties return without a lookup or
 * a parse. A missing id is logged and yields zero from the number getters and the id itself from
 * Get_string. Parsing uses the invariant culture, so the device's language doesn't change the
 * numbers.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>The constants of the game's rules.</summary>
public sealed class game_const_mast_Proxy : SingletonProxy<game_const_mast_Proxy, game_const_mast_VOs, game_const_mast_VO>
{
    static readonly BaseDebug s_Debug = new();

    float m_AdditiceSpeedCap;
    string m_ExchangerSctExclusiveId = "";

    /// <summary>
    /// Without an instance this gives 0, and the property below an empty string.
    /// </summary>
    public static float ADDITIVE_SPEED_CAP => singletonInstance?.m_AdditiceSpeedCap ?? 0;
    public static string EXCHANGER_SCT_EXCLUSIVE_ID => singletonInstance?.m_ExchangerSctExclusiveId ?? "";

    protected override string KeyOf(game_const_mast_VO row) => row.id;

    /// <summary>
    /// The getters search through the static Find, so the rows must already be searchable when this
    /// runs.
    /// </summary>
    protected override void Setup(List<game_const_mast_VO> rows)
    {
        m_AdditiceSpeedCap = Get_float("ADDITIVE_SPEED_CAP");
        m_ExchangerSctExclusiveId = Get_string("EXCHANGER_SCT_EXCLUSIVE_ID");
    }

    public static int Get_int(string a_id) => GetNumber<int>(a_id, NumberStyles.Integer);
    public static uint Get_uint(string a_id) => GetNumber<uint>(a_id, NumberStyles.Integer);
    public static long Get_long(string a_id) => GetNumber<long>(a_id, NumberStyles.Integer);
    public static float Get_float(string a_id) => GetNumber<float>(a_id, NumberStyles.Float);

    /// <summary>The id itself when no row has it.</summary>
    public static string Get_string(string a_id)
    {
        if (Find(a_id) is { } row)
            return row.param.ToCorrectLine();

        s_Debug.LogError("game_const not found:" + a_id);
        return a_id;
    }

    /// <summary>
    /// Each part must be an integer, as int.Parse throws otherwise; "1,2,3" split at commas gives
    /// 1, 2 and 3.
    /// </summary>
    public static int[] Get_IntArray(string a_id, char a_separator) =>
        Array.ConvertAll(Get_StringArray(a_id, a_separator), static part => int.Parse(part, NumberStyles.Integer, CultureInfo.InvariantCulture));

    public static string[] Get_StringArray(string a_id, char a_separator) => Get_string(a_id).Split(a_separator);

    public static game_const_mast_VO? Get_game_const_VO_From_id(string a_id) => Find(a_id);

    static T GetNumber<T>(string id, NumberStyles style) where T : struct, INumber<T>
    {
        if (Find(id) is not { } row)
        {
            s_Debug.LogError("game_const not found:" + id);
            return T.Zero;
        }

        // Text that doesn't fit the type, such as 1.5 for an int or -1 for a uint, is logged and
        // becomes zero.
        if (T.TryParse(row.param, style, CultureInfo.InvariantCulture, out var value))
            return value;
        s_Debug.LogError("game_const パースエラー:" + id + ":" + row.param);
        return T.Zero;
    }
}
