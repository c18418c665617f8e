/*
 * Shows the number and name of one accessory and keeps its highest level for whoever asks. The
 * panel registers in SA and starts hidden, and SetAccessoryInfo replaces all three values
 * together.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>A skill or a piece of equipment that the player owns.</summary>
public sealed class SetAccessoryLevelDebugMenuCtrl : Component
{
    [Wired] Text m_AccessoryUqidText = null!, m_AccessoryNameText = null!;

    string m_AccessoryUqid = "", AccessoryName = "";

    /// <summary>
    /// Is -1 until SetAccessoryInfo has been called for the first time.
    /// </summary>
    public int m_AccessoryMaxLv { get; private set; } = -1;

    protected override void Awake()
    {
        SA.m_SetAccessoryLevelDebugMenuCtrl = this;
        Node.Active = false;
    }

    public void OnOffToggle() => Node.Active = !Node.Active;

    public void SetAccessoryInfo(long uqid, string name, int value)
    {
        (m_AccessoryUqid, AccessoryName, m_AccessoryMaxLv) = (uqid.ToString(CultureInfo.InvariantCulture), name, value);
        m_AccessoryUqidText.Value = "uqid:" + m_AccessoryUqid;
        m_AccessoryNameText.Value = AccessoryName;
    }
}
