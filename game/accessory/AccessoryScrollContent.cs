namespace Tomoshibi;

/// <summary>A place of the grid; knows the icon that stands in it.</summary>
public sealed class AccessoryScrollContent : Component
{
    AccessoryCtrl? m_AccessoryCtrl;

    public AccessoryCtrl? GetAccessoryCtrl() => m_AccessoryCtrl;

    public void Reset()
    {
        if (m_AccessoryCtrl == null)
            m_AccessoryCtrl = Node.Children.Select(static child => child.Get<AccessoryCtrl>()).FirstOrDefault(static icon => icon != null);
    }
}
