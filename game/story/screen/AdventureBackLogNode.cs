/*
 * Shows one entry of the message log with its speaker, its lines and a button to replay the voice.
 * Init sets the colours and the name, remembers the voice and passes the lines to SetMessageLines;
 * PlayVoice uses the remembered voice when the button is pressed.
 */
using static Tomoshibi.ScriptCommandConst;

namespace Tomoshibi;

/// <summary>Something that was said, to read again and hear again.</summary>
public sealed class AdventureBackLogNode : Component
{
    [Wired] Node m_NameObject = null!;
    [Wired] Text m_NameText = null!;
    [Wired] Image m_NameBGImage = null!;
    /// <summary>For people, and for the player.</summary>
    [Wired] Color[] m_TalkerColor = [];
    /// <summary>For what is said, and what is thought.</summary>
    [Wired] Color[] m_TextColor = [];
    /// <summary>
    /// Indexed together by line, so both need at least MESSAGE_LINES_MAX entries.
    /// </summary>
    [Wired] Text[] m_MessageTexts = [], m_RubyTexts = [];
    [Wired] ButtonCtrl m_PlayVoiceButton = null!;
    string m_VoiceSourceName = "", m_VoiceKey = "";

    public void Init(Talker talker, string talkerName, List<ScriptCommandMessageAction.SubTextLine> lines, string sourceName, string voiceKey)
    {
        var isThought = talker == Talker.monologue;
        m_NameObject.Active = !isThought && talkerName != "";
        m_NameText.Value = isThought ? "" : talkerName;
        // A thought shows no name, so its talker number is not used as an index into the colours.
        if (!isThought)
            m_NameBGImage.Color = m_TalkerColor[(int)talker];
        foreach (var text in (Text[])[.. m_MessageTexts, .. m_RubyTexts])
            text.Color = m_TextColor[isThought ? 1 : 0];
        // Offered only when both sheet and key are known, as PlayVoice needs the two.
        m_PlayVoiceButton.Node.Active = !isThought && sourceName != "" && voiceKey != "";
        (m_VoiceSourceName, m_VoiceKey) = (sourceName, voiceKey);
        m_PlayVoiceButton.SetOnPointerClickCallback(PlayVoice);
        SetMessageLines(lines);
    }

    public void SetMessageLines(List<ScriptCommandMessageAction.SubTextLine> lines)
    {
        // Runs over the text slots, not the lines: slots left over are blanked and hidden, and
        // lines beyond the maximum are dropped.
        for (var i = 0; i < AdventureConst.MESSAGE_LINES_MAX; i++)
        {
            var line = i < lines.Count ? lines[i] : null;
            m_MessageTexts[i].Value = string.Concat((line?._BaseList ?? []).Select(static piece => piece?.Text));
            m_RubyTexts[i].Value = string.Concat((line?._RubyList ?? []).Select(static piece => piece?.Text));
            // The base text decides for both, so ruby without base text stays hidden.
            m_MessageTexts[i].Node.Active = m_RubyTexts[i].Node.Active = line is { _BaseList.Count: > 0 };
        }
    }

    public void PlayVoice()
    {
        // Stops what is being said first, so that two voices don't overlap.
        if (SA.m_SoundManagerCtrl.IsPlayingAnyVoice())
            SA.m_SoundManagerCtrl.StopAllVoice();
        SA.m_SoundManagerCtrl.PlayVoice(m_VoiceSourceName, m_VoiceKey, 1f, 1f);
    }
}
