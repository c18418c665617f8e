/*
 * Fetches the pack list, downloads the packs, unpacks them and then gets two asset lists, one step
 * starting the next through callbacks. The downloaders share one engine, which Begin hands over
 * before each run. ZipDownloadStatus holds the stage, and GoOn reads it once the pack list has
 * arrived to choose where to enter the chain. Update only turns the shared fields into the visible
 * line.
 */
namespace Tomoshibi.Gallery;

/// <summary>Brings the server's packs onto the device as the first data load does, and goes on where an earlier load was broken off.</summary>
public sealed class PackLoad : Component
{
    readonly ZipDownloadStatus status = new();
    CommonDownloader engine = null!;
    ZipListDownloader list = null!;
    ZipDownloader packs = null!;
    ZipExtractor extractor = null!;
    ZipAssetListDownloader names = null!;
    ZipAssetInfoDownloader bundles = null!;
    ContentDownloader? current;
    string line = "";

    public Text? Line { get; set; }
    public bool IsDone { get; private set; }
    /// <summary>Code and addition of the failure that ended the load.</summary>
    public (string Code, string? Option)? Failure { get; private set; }

    protected override void Start()
    {
        engine = Node.Add<CommonDownloader>();
        list = Node.Add<ZipListDownloader>();
        packs = Node.Add<ZipDownloader>();
        extractor = Node.Add<ZipExtractor>();
        names = Node.Add<ZipAssetListDownloader>();
        bundles = Node.Add<ZipAssetInfoDownloader>();
        Begin(list, "荷札");
        list.Run(Then(GoOn));
    }

    /// <summary>Fetches again what failed.</summary>
    public void Retry()
    {
        Failure = null;
        current!.Retry();
    }

    protected override void Update()
    {
        // A failure hides everything else, then completion, and only the pack download shows a
        // percentage: a progress of 0.4 adds "40%" to the line.
        if (Line != null)
            Line.Value = Failure is { } failure ? failure.Code : IsDone ? "そろいました" : current == packs ? $"{line} {packs.GetProgress():0%}" : line;
    }

    void GoOn()
    {
        switch (status.Get())
        {
            case ZipDownloadStatus.STATUS_DOWNLOAD_ZIP_EXTRACT: Unpack(); break;
            case ZipDownloadStatus.STATUS_DOWNLOAD_JSON_ASSET_LIST: FetchLists(); break;
            case ZipDownloadStatus.STATUS_DOWNLOAD_FINISHED: IsDone = true; break;
            default:
                status.Set(ZipDownloadStatus.STATUS_DOWNLOAD_ZIP_FILES);
                packs.SetDownloadList();
                Begin(packs, "荷");
                // Each pack goes to the extractor as soon as it has arrived. The callback given
                // here ignores its result, so the chain moves on only through the two finished
                // callbacks.
                packs.SetCallbackOneFinished(name => extractor.OneUnzip(name, static (_, _) => { }));
                packs.SetCallbackFinished(Then(Unpack));
                packs.Run(extractor.UnZipListManager);
                break;
        }
    }

    void Unpack()
    {
        // Set before the work starts, so that GoOn leads back to this stage if the load is broken
        // off during it.
        status.Set(ZipDownloadStatus.STATUS_DOWNLOAD_ZIP_EXTRACT);
        line = "荷をほどいています";
        current = null;
        extractor.SetCallbackFinished((error, option) =>
        {
            if (error is not null)
                Failure = (error, option);
            else
                FetchLists();
        });
        extractor.Run();
    }

    void FetchLists()
    {
        status.Set(ZipDownloadStatus.STATUS_DOWNLOAD_JSON_ASSET_LIST);
        Begin(names, "目録");
        names.SetCallbackFinished(Then(() =>
        {
            Begin(bundles, "目録");
            bundles.SetCallbackFinished(Then(() =>
            {
                // Set only after both lists have arrived; a break during the second one starts
                // again with the first.
                status.Set(ZipDownloadStatus.STATUS_DOWNLOAD_FINISHED);
                IsDone = true;
            }));
            bundles.Run();
        }));
        names.Run();
    }

    void Begin(ContentDownloader downloader, string what)
    {
        current = downloader;
        line = what + "を受けとっています";
        downloader.Init(engine);
    }

    /// <summary>
    /// A null error means success and runs the next step; anything else is kept as Failure and the
    /// chain stops there.
    /// </summary>
    Action<string?> Then(Action next) => error =>
    {
        if (error is null)
            next();
        else
            Failure = (error, null);
    };
}
