/*
 * Takes caption requests and spreads them over two lines, one for each PLAY_TYPE, which Awake
 * copies from the prefab. An overwriting request goes straight to its line, while a stacking one
 * enters a queue. PlayNext empties that queue whenever the stacked line is free, both on a new
 * request and on each Update.
 */
namespace Tomoshibi;

/// <summary>Captions of a race: one line is written over, on the other each waits for its turn.</summary>
public sealed class BattlePvpUITelopView : Component
{
    public enum PLAY_TYPE { OVERWRITE, STACK }

    readonly record struct QueueData(bool m_IsClearUnenabled, string m_Text, int? m_Num, BattlePvpUITelopContent.TEXT_TYPE m_TextType);

    [Wired] BattlePvpUITelopContent m_ContentPrefab = null!;
    [Wired(Optional = true)] float m_ContntYOffs = -100f;

    BattlePvpUITelopContent[] m_Contents = [];
    readonly Queue<QueueData> m_TelopQueue = [];

    BattlePvpUITelopContent Stacked => m_Contents[(int)PLAY_TYPE.STACK];

    protected override void Awake()
    {
        m_Contents = Array.ConvertAll(Enum.GetValues<PLAY_TYPE>(), type =>
        {
            var line = Node.Copy(m_ContentPrefab.Node, Node).Get<BattlePvpUITelopContent>()!;
            line.Node.Active = true;
            // The enum value serves as array index and as row: with the default offset, OVERWRITE
            // stands at 0 and STACK at -100.
            line.Node.AnchoredPosition = new(0f, m_ContntYOffs * (int)type);
            return line;
        });
    }

    /// <param name="_num">Stands in the text's gap in large digits.</param>
    /// <param name="_isClearUnenabled">Nobody needs to hear it once the race is over.</param>
    public void PlayRq(string _text, int? _num, PLAY_TYPE _playType, BattlePvpUITelopContent.TEXT_TYPE _textType, bool _isClearUnenabled)
    {
        if (_playType == PLAY_TYPE.OVERWRITE)
        {
            var line = m_Contents[(int)_playType];
            // Play starts its animation no earlier than the line's next Update, so the old run is
            // ended here; otherwise the new text would appear in the middle of it.
            line.Hide();
            line.Play(_text, _num, _textType);
            return;
        }
        m_TelopQueue.Enqueue(new(_isClearUnenabled, _text, _num, _textType));
        PlayNext();
    }

    protected override void Update() => PlayNext();

    void PlayNext()
    {
        // The race is checked when a caption's turn comes, not when it is asked for. A droppable
        // one is thrown away once the race is cleared, and the loop goes straight on to the next.
        while (!Stacked.IsPlaying && m_TelopQueue.TryDequeue(out var next))
            if (!next.m_IsClearUnenabled || SQ_BattleCtrl.Instance.Alive()?.PvpManager.Alive() is not { IsPvpClear: true })
            {
                Stacked.Play(next.m_Text, next.m_Num, next.m_TextType);
                return;
            }
    }

    protected override void OnDestroy() => m_TelopQueue.Clear();
}
