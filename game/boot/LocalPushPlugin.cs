namespace Tomoshibi;

/// <summary>Notices of the device for later times. The desktop shows them while the program runs in the background.</summary>
public sealed class LocalPushPlugin
{
    const string Title = "灯火";

    /// <summary>The desktop has no channels: the notices go out under the program's own name.</summary>
    public void ChannelInit(string channelId, string channelName, int importance) => Log.Info($"notices: {channelName}");

    /// <param name="unixTime">Milliseconds by the device's own clock.</param>
    public void SendNotification(int number, string message, long unixTime) =>
        Notifications.Schedule(number, Title, message, DateTimeOffset.FromUnixTimeMilliseconds(unixTime));

    public void CancelNotification(int number) => Notifications.Cancel(number);
}
