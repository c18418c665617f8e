/*
 * Marks a request's progress; Ready stays first because new requests default to it.
 */
namespace Tomoshibi;

public enum DownloadRequestState { Ready, Downloading, Success, Error }
