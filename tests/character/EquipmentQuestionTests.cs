/*
 * Checks the dialog that asks before equipment is changed: which question it puts, whom it names
 * as the present wearer, and how it leaves the back key behind. The names come from SVO.chara_list
 * and the questions from the text table, so the constructor loads the tables and puts two people
 * into the list. Small helpers make the people and things, and each test works on a fresh copy of
 * the prefab.
 */
namespace Tomoshibi.Tests;

/// <summary>What is asked before somebody wears something else.</summary>
public sealed class EquipmentQuestionTests : Stage
{
    public EquipmentQuestionTests()
    {
        MasterTables.AsWritten();
        AddServices();
        SVO.continual_battle_room = null;
        SVO.chara_list = new() { chara = [Person("c01001"), Person("c02350")] };
    }

    static CharaVO Person(string id)
    {
        // The group gets the same text as the id, so a wearer can be given below by the id alone.
        var person = new CharaVO { chara_id = id, chara_group_id = id };
        person.GetClientMaster();
        return person;
    }

    static AccessoryVO? Thing(string id, string wearer = "")
    {
        if (id.Length == 0)
            return null;
        // A wearer has to be entered twice, as the busy mark and as the group, and both follow
        // from the one argument.
        var accessory = new AccessoryVO { accessory_id = id, is_busy_normal = wearer.Length > 0, equip_chara_group_id_normal = wearer };
        accessory.GetClientMaster();
        return accessory;
    }

    /// <summary>The word of a lost line may lie over it.</summary>
    [Fact]
    public void The_question_takes_only_its_own_back_along()
    {
        var (dialogs, answers) = (Copy<CharacterInfoDialogParent>("character/info/dialogs"), new List<string>());
        dialogs.Show(CharacterInfoDialogParent.DialogType.EquipChange, () => answers.Add("question"));
        Until(dialogs.IsOpen);
        // This callback lies above the dialog's own on the stack. If closing took away whatever is
        // on top, the key would answer "question".
        SA.m_AndroidBackKeyCtrl.PushBackKeyCallback(() => answers.Add("error"));
        dialogs.CloseRq();
        Until(dialogs.IsClose);
        Input.FeedKey(Key.Escape, true);
        Step();
        // Single also fails when both callbacks were called. The count shows that only the later
        // entry is left.
        Assert.Equal((1, "error"), (SA.m_AndroidBackKeyCtrl.GetStackCount(), answers.Single()));
    }

    /// <summary>Beside a resonance the face alone has to do.</summary>
    [Theory]
    [InlineData("", "r00101", "", "CHARACTER_EQUIP_DIALOG_CONFIRM_MESSAGE", "")]
    [InlineData("r00101", "", "", "CHARACTER_EQUIP_REMOVE_MESSAGE", "")]
    [InlineData("", "r00101", "c01001", "CHARACTER_EQUIP_CONFORM_ALREADY_EQUIP", "Wearer ミオ")]
    [InlineData("", "r00101", "c02350", "CHARACTER_EQUIP_CONFORM_SWAP_ACCESSORY", "Wearer シズク")]
    [InlineData("", "r00107", "c02350", "CHARACTER_EQUIP_CONFORM_SWAP_ACCESSORY", "FaintWearer ")]
    public void Who_would_have_to_give_it_away_is_named(string worn, string chosen, string wearer, string question, string named)
    {
        // The question depends on who wears the chosen thing: nobody, this very person (c01001) or
        // another (c02350). Without a chosen thing it asks about removal.
        var dialog = Copy<CharacterEquipChangeDialogCtrl>("character/equip/change");
        // An icon that has named somebody once is used again.
        dialog.SetInformation(null, Thing("r00101", "c02350"), SVO.chara_list.chara[0]);
        // The second call has to undo what the first has shown, so the cases without a wearer
        // prove that the name is hidden again.
        dialog.SetInformation(Thing(worn), Thing(chosen, wearer), SVO.chara_list.chara[0]);

        // The wording is looked up by its key, so a changed translation doesn't break the test.
        Assert.Equal(text_mast_Proxy.Get_string(question), dialog.Node.Find("Question")!.Get<Text>()!.Value);
        // Only places and texts that can be seen are joined, because a hidden text may still hold
        // the last name. For r00107 the faint place is shown without any word, which leaves
        // "FaintWearer " with its space.
        Assert.Equal(named, string.Concat(new[] { "Wearer", "FaintWearer" }.Select(place => dialog.Node.Find(place)!).Where(static place => place.Active)
            .Select(static place =>
                $"{place.Name} {string.Concat(place.GetAll<Text>().Where(static text => text.Node.ActiveInScene).Select(static text => text.Value))}")));
    }
}
