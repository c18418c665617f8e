/*
 * Fills the slot views from the slots of the viewed person and passes taps on them back to the
 * page. Init has to come first, since it keeps the callbacks and gives each view its own copy of
 * the accessory prefab; it ends in UpdateInfomation, which can then be called whenever the
 * person's slots have changed. Reset only blanks the views.
 */
namespace Tomoshibi;

/// <summary>What the viewed person wears, slot by slot.</summary>
public sealed class CharacterEquipInfoCtrl : Component
{
    static readonly Vector2 IPHONEX_OBJECT_PIVOT = new(0.75f, 0.5f);

    [Wired] public Node m_StatusObject = null!;
    [Wired] Node m_AccessoryPrefab = null!;
    [Wired] CharacterEquipSlotCtrl[] m_EquipSlotCtrls = [];

    Action<int>? m_SlotClickCallback;
    Action<AccessoryVO?>? m_SlotInfoClickCallback, m_SlotResonanceBuffClickCallback;
    bool m_IsInitialize;

    /// <summary>
    /// Locked slots count as loaded, so only open ones are waited for.
    /// </summary>
    public bool IsLoadComplete => Array.TrueForAll(m_EquipSlotCtrls, static slot => slot.m_IsLoadComplete);

    protected override void Awake()
    {
        if (!SVO.IsIphoneX())
            return;
        Node.Pivot = IPHONEX_OBJECT_PIVOT;
        // The shifted pivot is made up for here: a node 400 wide gets X = 400 * (0.75 - 1) = -100.
        Node.LocalPosition = Node.LocalPosition with { X = Node.Size.X * (IPHONEX_OBJECT_PIVOT.X - 1f) };
        Node.LocalScale = CommonCanvasCtrl.IPHONEX_DIALOG_SCALE;
    }

    /// <summary>Later calls only refresh the slots.</summary>
    public void Init(Action<int> slotClickCallback, Action<AccessoryVO?> slotInfoClickCallback, Action<AccessoryVO?> slotResonanceBuffClickCallback)
    {
        // The callbacks of the first call stay in use; those given later are dropped.
        if (!m_IsInitialize)
        {
            (m_SlotClickCallback, m_SlotInfoClickCallback, m_SlotResonanceBuffClickCallback) =
                (slotClickCallback, slotInfoClickCallback, slotResonanceBuffClickCallback);
            foreach (var slot in m_EquipSlotCtrls)
            {
                slot.Reset();
                slot.Init(Node.Copy(m_AccessoryPrefab));
            }
            m_IsInitialize = true;
        }
        UpdateInfomation();
    }

    public void UpdateInfomation()
    {
        var person = SVO.on_view_chara;
        // Without a room, or once all its quests are cleared, this is null and no slot gets the
        // exclamation mark.
        var room = SVO.IsPlayingContinualBattle && !SVO.IsPlayingContinualBattleAllQuestClear ? SVO.continual_battle_room : null;
        foreach (var (i, slot) in m_EquipSlotCtrls.Index())
        {
            slot.SetClickCallback(m_SlotClickCallback);
            slot.SetInfoClickCallback(m_SlotInfoClickCallback);
            slot.SetResonanceBuffClickCallback(m_SlotResonanceBuffClickCallback);
            // A view without a record at its place keeps what it showed, but its callbacks are set
            // already.
            if (person.slot.ElementAtOrDefault(i) is not { } record)
                continue;
            var isReleased = i < person.GetReleasedSlotCount();
            slot.SetInformation(record, isReleased, isReleased && room?.IsLockedAccessory(record.accessory_uqid) == true);
        }
    }

    public void Reset()
    {
        foreach (var slot in m_EquipSlotCtrls)
            slot.Reset();
    }
}
