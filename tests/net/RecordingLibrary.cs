namespace Tomoshibi.Tests;

/// <summary>The platform's library as a list of what it was asked; it never answers by itself.</summary>
sealed class RecordingLibrary : IGlimmetLibrary
{
    public readonly List<(string Entry, int Id, string Json)> Calls = [];

    public bool Initialize(string binding, string version, int serverMode, string gameId, string commonKey, int paymentType) => true;
    public void SetCallbackReceiverName(string name) { }
    public void Pause() { }
    public void Resume() { }
    public void Finish() { }
    public void CancelAPICall(int callId) { }
    public void SetActiveGameId(string gameId) { }
    public string GetConnectingGameId() => "";

    public int Call(string entry, int callbackId, string json)
    {
        Calls.Add((entry, callbackId, json));
        return Calls.Count;
    }
}
