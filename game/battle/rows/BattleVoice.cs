/*
 * Groups voice rows by their voice_key while Load walks the rows of the owners, so that a voice
 * for a moment can be drawn at random.
 */
namespace Tomoshibi;

/// <summary>What somebody says, by the word for the moment.</summary>
public sealed class BattleVoice
{
    public Dictionary<string, List<BattleVoiceData>> Datas { get; } = [];

    public List<BattleVoiceData>? GetVoiceList(string key) => Datas.GetValueOrDefault(key);

    /// <summary>
    /// An unknown key gives null. Load makes a list only together with its first voice, so the draw
    /// has something to pick from.
    /// </summary>
    public string? GetRandomVoice(string key) => GetVoiceList(key) is { } voices ? voices[Dice.Range(0, voices.Count)].VoiceId : null;

    internal void Load(IReadOnlyList<string> owners, string voicePath)
    {
        foreach (var position in voice_group_Proxy.PositionsOf(owners))
        {
            var row = voice_group_Proxy.Get_voice_group_VOs()!.elements[position];
            if (!Datas.TryGetValue(row.voice_key, out var voices))
                Datas.Add(row.voice_key, voices = []);
            voices.Add(new(row, voicePath));
        }
    }
}
