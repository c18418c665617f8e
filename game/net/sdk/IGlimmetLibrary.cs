namespace Tomoshibi;

/// <summary>The publisher's library as this machine has it. Reports come later, on the main thread, to the receiver object that was named.</summary>
public interface IGlimmetLibrary
{
    bool Initialize(string binding, string version, int serverMode, string gameId, string commonKey, int paymentType);
    void SetCallbackReceiverName(string name);
    void Pause();
    void Resume();
    void Finish();
    void CancelAPICall(int callId);
    void SetActiveGameId(string gameId);
    string GetConnectingGameId();

    /// <summary>Starts the operation of that entry; its number. With callback id 0 nothing is reported.</summary>
    int Call(string entry, int callbackId, string json);
}
