/*
 * Turns a stream of stick positions into commands. Update sorts each position into one of nine
 * directions and keeps the last sixteen in a ring, each with the number of frames it was held.
 * CheckCommand walks the ring from newest to oldest and matches it against the patterns of
 * COMMAND_LIST, read back to front. Call Update once a frame and CheckCommand after it; when a
 * command has been acted on, ResetInputMax keeps its frames from being read again.
 */
namespace Tomoshibi;

/// <summary>Reads figures out of the stick's last directions: two taps one way, or a turn once around. Names are those of a number pad.</summary>
public sealed class BattleInputCommand
{
    [Flags]
    public enum KEY_FLAG { NON, UP = 1, DOWN = 2, LEFT = 4, RIGHT = 8 }

    public enum COMMAND_ID
    {
        NON = -1,
        COMMAND_77, COMMAND_99, COMMAND_11, COMMAND_33, COMMAND_88, COMMAND_22, COMMAND_44, COMMAND_66,
        COMMAND_2684, COMMAND_2486, COMMAND_8624, COMMAND_8426, COMMAND_4862, COMMAND_4268, COMMAND_6842, COMMAND_6248,
    }

    struct InputLog
    {
        public KEY_FLAG m_Key;
        public float m_Time;
        public int m_Frame;
    }

    /// <summary>
    /// The sine of 22.5 degrees, so a full push falls into eight equal sectors of 45 degrees. At 20
    /// degrees above the right y is 0.34 and the key is plain Right; at 30 degrees y is 0.5 and it
    /// is Up and Right.
    /// </summary>
    const float THRESHOLD = 0.38268343f;
    const int LogLength = 16;
    const int KeysOfCommand = 4;
    const int TapWindow = 10;
    const int DefaultRoundWindow = 45;
    const KEY_FLAG Up = KEY_FLAG.UP, Down = KEY_FLAG.DOWN, Left = KEY_FLAG.LEFT, Right = KEY_FLAG.RIGHT;

    /// <summary>
    /// The index is the value of COMMAND_ID, so both must keep the same order. The keys of a
    /// pattern stand oldest first.
    /// </summary>
    static readonly KEY_FLAG[][] COMMAND_LIST =
    [
        Taps(Up | Left), Taps(Up | Right), Taps(Down | Left), Taps(Down | Right), Taps(Up), Taps(Down), Taps(Left), Taps(Right),
        [Down, Right, Up, Left], [Down, Left, Up, Right], [Up, Right, Down, Left], [Up, Left, Down, Right],
        [Left, Up, Right, Down], [Left, Down, Right, Up], [Right, Up, Left, Down], [Right, Down, Left, Up],
    ];

    readonly InputLog[] m_List = new InputLog[LogLength];
    readonly int[] m_CheckCommandTmpIndex = new int[COMMAND_LIST.Length];
    int m_ListIndex, m_InputMax, m_LeverRoundInputLimit;

    /// <summary>
    /// The leading NON demands that the stick was at rest before the first tap.
    /// </summary>
    static KEY_FLAG[] Taps(KEY_FLAG key) => [KEY_FLAG.NON, key, KEY_FLAG.NON, key];

    public static bool IsRound(COMMAND_ID command) => command >= COMMAND_ID.COMMAND_2684;

    public void InitParamsFromGameConstMast()
    {
        var limit = game_const_mast_Proxy.Get_int("BATTLE_LEVER_ROUND_INPUT_FRAME");
        m_LeverRoundInputLimit = limit < 1 ? DefaultRoundWindow : limit;
    }

    public void Update(float x, float y, float deltaTime)
    {
        var key = (x <= -THRESHOLD ? Left : x >= THRESHOLD ? Right : 0) | (y >= THRESHOLD ? Up : y <= -THRESHOLD ? Down : 0);
        if (key != m_List[m_ListIndex].m_Key)
        {
            m_ListIndex = (m_ListIndex + 1) % LogLength;
            m_List[m_ListIndex] = new() { m_Key = key };
        }
        m_List[m_ListIndex].m_Time += deltaTime;
        m_List[m_ListIndex].m_Frame++;
        m_InputMax++;
    }

    public COMMAND_ID CheckCommand()
    {
        Array.Fill(m_CheckCommandTmpIndex, KeysOfCommand - 1);
        // Both budgets are frames. m_InputMax caps them, so that nothing older than the last reset
        // is reached.
        var (taps, rounds) = (Math.Min(m_InputMax, TapWindow), Math.Min(m_InputMax, m_LeverRoundInputLimit));
        var result = COMMAND_ID.NON;
        for (var i = 0; i < LogLength && (taps >= 0 || rounds >= 0); i++)
        {
            var entry = m_List[(m_ListIndex - i + LogLength) % LogLength];
            for (var command = 0; command < COMMAND_LIST.Length; command++)
            {
                ref var place = ref m_CheckCommandTmpIndex[command];
                var isRound = IsRound((COMMAND_ID)command);
                if (place < 0 || (isRound ? rounds : taps) < 0)
                    continue;
                var wanted = COMMAND_LIST[command][place];
                // An entry that doesn't match is passed over and breaks nothing. A turn takes a
                // diagonal for either of its two keys, though for one step at a time; a tap needs
                // the exact direction.
                if (isRound ? (entry.m_Key & wanted) == wanted : entry.m_Key == wanted)
                    if (--place < 0)
                        result = (COMMAND_ID)command;
            }
            // Taken off after the entry was read, so the oldest one may be of any length. Right
            // for 2 frames, rest for 3 and Right for 4 use up 9 of 10, and the rest before them
            // still counts.
            taps -= entry.m_Frame;
            rounds -= entry.m_Frame;
        }
        return result;
    }

    /// <summary>What came before counts no more.</summary>
    public void ResetInputMax() => m_InputMax = 0;
}
