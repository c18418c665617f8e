/*
 * Shows a character's level and five values before and after a level-up. SetUp starts loading the
 * picture, and its callback fills in the texts through SetTextValue, so both appear together.
 * IsLoadCompleted tells the caller when that callback has come. Open and Close also start and stop
 * the level-up sound.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Somebody reached a higher level: what has become of each value.</summary>
public sealed class CharaLevelUpDialogCtrl : StandardDialogCtrl
{
    /// <summary>
    /// Only the opening tag; each use has to add the closing one itself.
    /// </summary>
    const string Changed = "<color=#029d89>";

    [Wired] Text m_LevelBefore = null!, m_LevelAfter = null!, m_HitPointBefore = null!, m_HitPointAfter = null!,
        m_AttackBefore = null!, m_AttackAfter = null!, m_DefenseBefore = null!, m_DefenseAfter = null!;
    [Wired] Text m_SwordWorkBefore = null!, m_SwordWorkAfter = null!, m_LuckWorkBefore = null!, m_LuckWorkAfter = null!, m_TextLevelMax = null!;
    /// <summary>Health, attack, defence, technique, luck.</summary>
    [Wired] Node[] m_StatusArrows = null!;
    [Wired] Image m_CharaImage = null!;
    [Wired] Node m_BottomGradation = null!;
    /// <summary>
    /// Means that the load has answered, not that there is a picture.
    /// </summary>
    bool m_IsLoadComplete;

    public string character_Id { get; private set; } = "";
    public bool IsLoadCompleted() => m_IsLoadComplete;
    public void SetIntaractive(bool isInteractive) => m_DecisionButton!.SetInteractiveExceptColor(isInteractive);

    public void SetUp(CharaGrowthPatternResponseVO record)
    {
        CommonCanvasCtrl.SetIphoneXBand(m_BottomGradation);
        character_Id = record.chara_id;
        // Null when the user's list lacks the character. The picture is still loaded then, but the
        // texts keep what they had.
        var own = SVO.chara_list.GetCharaVOByCharaId(character_Id);
        // A costume id that is null, empty or the null string falls back to the character's own
        // id, which stands for the picture without a costume.
        ResourceUtil.LoadBustupCharaImage(character_Id, own?.costume_id.IsNullOrNullStringOrEmpty() == false ? own.costume_id : character_Id, picture =>
        {
            // Set before anything can return, so whoever waits for it isn't held up by a missing
            // picture.
            m_IsLoadComplete = true;
            if (this == null)
                return;
            m_CharaImage.Sprite = picture is null ? null : new(picture);
            m_CharaImage.Enabled = picture is not null;
            if (own is not null)
                SetTextValue(own, record);
        });
    }

    /// <summary>
    /// Both sides are calculated from the character at the two levels in the record, so the result
    /// doesn't depend on the level the character has now.
    /// </summary>
    public void SetTextValue(CharaVO chara, CharaGrowthPatternResponseVO record)
    {
        m_LevelBefore.Value = Plain(record.level_before);
        // The new level is coloured in every case, unlike the values below, which are compared
        // first.
        m_LevelAfter.Value = $"{Changed}{Plain(record.level_after)}</color>";
        // The first number is the row in m_StatusArrows, so these calls must keep the order of
        // that array.
        Compare(0, ParamType.Hp, m_HitPointBefore, m_HitPointAfter, Plain);
        Compare(1, ParamType.Attack, m_AttackBefore, m_AttackAfter, Plain);
        Compare(2, ParamType.Defence, m_DefenseBefore, m_DefenseAfter, Plain);
        Compare(3, ParamType.Tech, m_SwordWorkBefore, m_SwordWorkAfter, static value => value.ToStringCharTech(true, true));
        Compare(4, ParamType.Luck, m_LuckWorkBefore, m_LuckWorkAfter, static value => value.ToStringLuck(true, true));
        m_TextLevelMax.Value = text_mast_Proxy.Get_string("CHARA_LEVEL_UP_MAX_MESSAGE");
        // Shown only when the new level is exactly the character's highest.
        m_TextLevelMax.Node.Active = record.level_after == chara.max_level;

        // Compares the written texts, not the numbers. Attack 120 to 125 is coloured and gets its
        // arrow, while two values that are written alike stay plain without one, even if they
        // differ in digits that aren't shown.
        void Compare(int row, ParamType type, Text before, Text after, Func<int, string> write)
        {
            // Values have more digits than are shown.
            var (was, isNow) = (write(chara.CalculateParameterByLevel(type, record.level_before)),
                write(chara.CalculateParameterByLevel(type, record.level_after)));
            before.Value = was;
            after.Value = was == isNow ? isNow : $"{Changed}{isNow}</color>";
            m_StatusArrows[row].Active = was != isNow;
        }
    }

    public override void Open()
    {
        SA.m_SoundManagerCtrl.PlaySE(OutGameConst.se_QuestResultCharaLevelUp, 1f, 1f);
        base.Open();
    }

    public override void Close()
    {
        // The sound may still be running when the dialog is closed early.
        SA.m_SoundManagerCtrl.StopSE(OutGameConst.se_QuestResultCharaLevelUp);
        base.Close();
    }

    static string Plain(int value) => value.ToString(CultureInfo.InvariantCulture);
}
