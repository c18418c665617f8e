/*
 * Turns the comma-separated words of battle data into flag enums, resistances and dice faces. The
 * four dictionaries are built from enum names when the class is initialised, and Flags looks up
 * each word of a text in one of them and joins the hits. Words that a dictionary lacks are passed
 * over, so the same text can be read once for each set of attack flags. Resistances are stricter:
 * one bad entry rejects the whole text with an exception.
 */
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Tomoshibi;

/// <summary>The toolbox of the battle.</summary>
public static partial class BattleUtili
{
    static readonly Dictionary<string, MOTION_CHARACTERISTIC> MotionWords = FlagWords<MOTION_CHARACTERISTIC>();
    static readonly Dictionary<string, MOVE_CHARACTERISTIC> MoveWords = FlagWords<MOVE_CHARACTERISTIC>();
    static readonly Dictionary<string, ATTACK_CHARACTERISTIC> AttackWords = FirstAttackWords();
    static readonly Dictionary<string, ATTACK_CHARACTERISTIC_2> AttackWords2 = FlagWords<ATTACK_CHARACTERISTIC_2>();

    public static MOTION_CHARACTERISTIC ConvMotionCharacteristic(string? text) => Flags(text, MotionWords);

    public static MOVE_CHARACTERISTIC ConvMoveCharacteristic(string? text) => Flags(text, MoveWords);

    /// <summary>The first set of an attack's characteristics; words of the second set mean nothing here.</summary>
    public static ATTACK_CHARACTERISTIC ConvCharacteristic(string? text, out List<string> otherCharacteristic)
    {
        otherCharacteristic = [];
        return Flags(text, AttackWords);
    }

    /// <summary>The second set, from the same text; a list that is already there is kept.</summary>
    public static ATTACK_CHARACTERISTIC_2 ConvCharacteristic2(string? text, ref List<string>? otherCharacteristic)
    {
        otherCharacteristic ??= [];
        return Flags(text, AttackWords2);
    }

    /// <summary>Extra resistances of an enemy. Throws <see cref="FormatException"/> when the text is broken.</summary>
    public static void ConvResistCharacteristic(string? text, out Dictionary<string, int> exResist)
    {
        // Set before anything can throw and replaced only after the last entry, so a caller that
        // catches the exception holds an empty dictionary, not a half-filled one.
        exResist = [];
        if (text.IsNullOrNullStringOrEmpty())
            return;

        var found = new Dictionary<string, int>();
        foreach (var entry in text.Split(','))
        {
            // "a:20,b:-5" gives a = 20 and b = -5. A third part is ignored, but a missing number,
            // a name that comes twice or a comma at the end leads to the exception.
            var parts = entry.Split(':');
            if (parts.Length < 2
                || !int.TryParse(parts[1], NumberStyles.Integer, CultureInfo.InvariantCulture, out var value)
                || !found.TryAdd(parts[0], value))
                throw new FormatException($"'{entry}' in '{text}' is no resistance");
        }

        exResist = found;
    }

    public static int GetEnemyRank(string id) => ENEMY_RANK_Extension.RankOf(id);
    public static ENEMY_RANK GetEnemyRankCategory(string id) => ENEMY_RANK_Extension.CategoryOf(id);

    /// <summary>The element that a word names, exactly as written in the tables.</summary>
    public static ATTACK_ELEMENT StringToAttackElement(string? word) => ATTACK_ELEMENT_Extension.Parse(word);

    /// <summary>The face of the dice bullet for a race; the first word found decides.</summary>
    public static BRELVANTO_DICE_NUMBER EnemyRaceStringToBrelvantoDiceNumber(string? races) => races switch
    {
        null => BRELVANTO_DICE_NUMBER.DICE_ONE,
        _ when races.Contains(Define.BRELVANTO_DICE_RACES_PLANT, StringComparison.Ordinal) => BRELVANTO_DICE_NUMBER.DICE_TWO,
        _ when races.Contains(Define.BRELVANTO_DICE_RACES_HELL, StringComparison.Ordinal) => BRELVANTO_DICE_NUMBER.DICE_THREE,
        _ when races.Contains(Define.BRELVANTO_DICE_RACES_YINYANG, StringComparison.Ordinal) => BRELVANTO_DICE_NUMBER.DICE_FOUR,
        _ when races.Contains(Define.BRELVANTO_DICE_RACES_DOLL, StringComparison.Ordinal) => BRELVANTO_DICE_NUMBER.DICE_FIVE,
        _ when races.Contains(Define.BRELVANTO_DICE_RACES_ARMOR, StringComparison.Ordinal) => BRELVANTO_DICE_NUMBER.DICE_SIX,
        _ => BRELVANTO_DICE_NUMBER.DICE_ONE,
    };

    /// <summary>
    /// The casts reinterpret eight bytes, so T must be an enum with a 64-bit underlying type. A
    /// text without known words gives zero.
    /// </summary>
    static T Flags<T>(string? text, Dictionary<string, T> words) where T : struct, Enum
    {
        ulong flags = 0;
        if (!text.IsNullOrNullStringOrEmpty())
        {
            // Finds words as slices of the text, without making a string for each. Case and spaces
            // must match: in "GD, SWITCH" only GD counts, because the second word begins with a
            // space.
            var lookup = words.GetAlternateLookup<ReadOnlySpan<char>>();
            foreach (var range in text.AsSpan().Split(','))
            {
                if (lookup.TryGetValue(text.AsSpan()[range], out var flag))
                    flags |= Unsafe.As<T, ulong>(ref flag);
            }
        }

        return Unsafe.As<ulong, T>(ref flags);
    }

    /// <summary>
    /// Zero is left out, as it would add no bit. Two names for one value would give the same key
    /// twice, and ToDictionary would throw while the class is being initialised.
    /// </summary>
    static Dictionary<string, T> FlagWords<T>() where T : struct, Enum =>
        Enum.GetValues<T>().Where(flag => !EqualityComparer<T>.Default.Equals(flag, default)).ToDictionary(flag => flag.ToString());

    /// <summary>
    /// Texts spell two of the flags GD and SWITCH. Their enum names are removed, so "GD,SWITCH"
    /// gives both flags while "GUARDLESS" counts as an unknown word.
    /// </summary>
    static Dictionary<string, ATTACK_CHARACTERISTIC> FirstAttackWords()
    {
        var words = FlagWords<ATTACK_CHARACTERISTIC>();
        words.Remove(nameof(ATTACK_CHARACTERISTIC.SLIP_DAMAGE)); // only built-in attacks have it
        words.Remove(nameof(ATTACK_CHARACTERISTIC.GUARDLESS));
        words.Remove(nameof(ATTACK_CHARACTERISTIC.SWITCH_ATTACK));
        words.Add("GD", ATTACK_CHARACTERISTIC.GUARDLESS);
        words.Add("SWITCH", ATTACK_CHARACTERISTIC.SWITCH_ATTACK);
        return words;
    }
}
