/*
 * Loads a page by its address and builds one copied template node for each of its blocks in a
 * scroll view. LoadURL, GoBack and GoForward move through a history like a browser's and end in
 * Fetch, which forms share; the answer becomes a page, a fault with a retry link, or a call to
 * Outside. Taps come back through Follow and Send. Calls to Message and Outside are dropped while
 * those are null, so the owner sets them before the first load. Hiding the view aborts the request
 * and forgets the history.
 */
using System.Text;

namespace Tomoshibi;

/// <summary>Shows the pages of the game's own servers. Messages of a page and addresses outside go to its owner.</summary>
public sealed class WebView : Component
{
    const float LongestWait = 30f;
    const float WidestPicture = 560f;

    [Wired] ScrollView m_ScrollRect = null!;
    [Wired] Text m_Title = null!;
    /// <summary>Walks while a page is on its way.</summary>
    [Wired] Node m_Waiting = null!;
    [Wired] Text m_WaitingText = null!;
    [Wired] Node m_Heading = null!;
    [Wired] Node m_SubHeading = null!;
    [Wired] Node m_Paragraph = null!;
    [Wired] Node m_Item = null!;
    [Wired] Node m_Divider = null!;
    [Wired] Node m_Picture = null!;
    [Wired] Node m_Field = null!;
    [Wired] Node m_LongField = null!;
    [Wired] Node m_Button = null!;

    readonly List<string> history = [];
    readonly List<Node> shown = [];
    readonly List<(WebBlock Block, InputField Field)> fields = [];
    /// <summary>
    /// Index of the current page in the history, -1 when there is none. Entries after it are those
    /// GoForward can reach.
    /// </summary>
    int place = -1;
    HttpRequest? request;

    public Action<string>? Message { get; set; }
    public Action<string>? Outside { get; set; }

    public string Address => place >= 0 ? history[place] : "";
    public string FirstAddress => history.Count > 0 ? history[0] : "";
    public bool CanGoBack() => place > 0;
    public bool CanGoForward() => place + 1 < history.Count;
    /// <summary>
    /// Callers check CanGoBack first, since the index moves untested; the same holds for GoForward
    /// and CanGoForward.
    /// </summary>
    public void GoBack() => Open(--place);
    public void GoForward() => Open(++place);
    public bool GetVisibility() => Node.Active;

    public void SetVisibility(bool isVisible)
    {
        Node.Active = isVisible;
        if (isVisible)
            return;
        request?.Abort();
        Clear();
        history.Clear();
        place = -1;
    }

    public void LoadURL(string address)
    {
        if (!WebRules.IsOwn(address))
        {
            Outside?.Invoke(address);
            return;
        }
        // A new page drops the ones ahead: with A, B, C and place 0, loading D removes two entries
        // and leaves A, D with place 1.
        history.RemoveRange(place + 1, history.Count - place - 1);
        history.Add(address);
        Open(++place);
    }

    void Open(int number) => Fetch(answered => Http.Get(history[number], LongestWait, answered));

    /// <summary>
    /// Takes a way of asking instead of an address, so that pages and forms share one path and a
    /// retry can repeat the very same request.
    /// </summary>
    void Fetch(Func<Action<HttpAnswer>, HttpRequest> ask)
    {
        request?.Abort();
        Clear();
        // Clear switches this sign off, so it has to run before.
        m_Waiting.Active = true;
        m_WaitingText.Value = MessageDialog.Text("WEB_WAITING");
        request = ask(answer =>
        {
            request = null;
            m_Waiting.Active = false;
            // The address in the answer is tested as well as the one asked for, so a redirect to
            // another host goes to the owner and is not shown.
            if (answer.Error is null && !WebRules.IsOwn(answer.Address))
                Outside?.Invoke(answer.Address);
            else if (answer.Error is null)
                Show(WebPage.Read(Encoding.UTF8.GetString(answer.Body)));
            else
                ShowFault(answer.Error, () => Fetch(ask));
        });
    }

    /// <summary>The next try sends what the player has written once more.</summary>
    void ShowFault(string error, Action retry)
    {
        // The rest of the address may open the player's letters.
        Log.Warning($"a page of {new Uri(Address).Authority}: {error}");
        var again = MessageDialog.Text("TEXT_RETRY");
        m_Title.Value = MessageDialog.Text("ERROR_NETWORK_TITLE");
        Add(new(WebBlock.Sort.Paragraph, MessageDialog.Text("ERROR_NETWORK_MESSAGE").ToCorrectLine()));
        Add(new(WebBlock.Sort.Paragraph, again) { Links = [(0, again.Length, Address)] });
        // Add has just wired this text to Follow; replacing the handler makes a tap run the retry.
        // This relies on the retry paragraph being the last piece added.
        shown[^1].GetInChildren<WebText>()!.Followed = _ =>
        {
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
            retry();
        };
    }

    void Show(WebPage page)
    {
        m_Title.Value = page.Title;
        foreach (var block in page.Blocks)
            // The title stands over the page already.
            if (block.Kind != WebBlock.Sort.Heading || block.Text != page.Title)
                Add(block);
        m_ScrollRect.StopMovement();
        m_ScrollRect.NormalizedPosition = new(0f, 1f);
    }

    void Clear()
    {
        shown.ForEach(static node => Destroy(node));
        shown.Clear();
        fields.Clear();
        m_Title.Value = "";
        m_Waiting.Active = false;
    }

    void Add(WebBlock block)
    {
        var piece = Node.Copy(block.Kind switch
        {
            WebBlock.Sort.Heading => m_Heading,
            WebBlock.Sort.SubHeading => m_SubHeading,
            WebBlock.Sort.Item => m_Item,
            WebBlock.Sort.Divider => m_Divider,
            WebBlock.Sort.Picture => m_Picture,
            WebBlock.Sort.Field => m_Field,
            WebBlock.Sort.LongField => m_LongField,
            WebBlock.Sort.Button => m_Button,
            _ => m_Paragraph,
        }, m_ScrollRect.Content);
        piece.Name = block.Kind.ToString();
        piece.Active = true;
        shown.Add(piece);
        switch (block.Kind)
        {
            case WebBlock.Sort.Picture: FetchPicture(piece, block); break;
            case WebBlock.Sort.Field or WebBlock.Sort.LongField:
                var field = piece.GetInChildren<InputField>()!;
                field.Value = block.Text;
                // Kept with its block, whose address and name tell Send which form and which key
                // the value belongs to.
                fields.Add((block, field));
                break;
            case WebBlock.Sort.Button: piece.GetInChildren<ButtonCtrl>()!.SetOnPointerClickCallback(() => Send(block.Address), block.Text); break;
            default:
                if (piece.GetInChildren<WebText>() is { } text)
                {
                    text.Show(block);
                    text.Followed = Follow;
                }
                break;
        }
    }

    /// <summary>
    /// Takes the link as the page wrote it. "game:{...}" reaches the owner without its first five
    /// characters; other links are made absolute and loaded, and one that cannot be resolved does
    /// nothing but play the sound.
    /// </summary>
    void Follow(string link)
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
        if (link.StartsWith(WebRules.MessageScheme, StringComparison.OrdinalIgnoreCase))
            Message?.Invoke(link[WebRules.MessageScheme.Length..]);
        else if (Resolve(link) is { } address)
            LoadURL(address);
    }

    /// <summary>Forms go to the game's own servers only.</summary>
    void Send(string action)
    {
        if (Resolve(action) is not { } address || !WebRules.IsOwn(address))
            return;
        // A form is the set of fields whose written address equals the button's. The values are
        // copied now because Fetch clears the fields, and a retry still needs them.
        List<KeyValuePair<string, string>> values = [.. fields.Where(entry => entry.Block.Address == action)
            .Select(static entry => new KeyValuePair<string, string>(entry.Block.Name, entry.Field.Value))];
        // Also true for a form without fields, which is therefore not sent.
        if (values.TrueForAll(static value => string.IsNullOrWhiteSpace(value.Value)))
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
        // The history stays as it is, so Address remains that of the page with the form.
        Fetch(answered => Http.PostForm(address, values, LongestWait, answered));
    }

    /// <summary>
    /// Needs a current page, whose address is the base: "b.html" on /news/a.html becomes
    /// /news/b.html on the same host.
    /// </summary>
    string? Resolve(string link) => Uri.TryCreate(new Uri(Address), link, out var address) ? address.AbsoluteUri : null;

    void FetchPicture(Node piece, WebBlock block)
    {
        if (Resolve(block.Address) is not { } address || !WebRules.IsOwn(address))
            return;
        // The size the page states holds the place until the real one is known.
        MakeRoom(block.Size);
        Http.Get(address, LongestWait, answer =>
        {
            // Clear does not stop picture requests, so the piece may be destroyed before its
            // answer comes. A failed or unreadable picture leaves the reserved space.
            if (piece == null || answer.Error is not null || Texture.Decode(answer.Body) is not { } texture)
                return;
            piece.GetInChildren<Image>(withInactive: true)!.Sprite = new(texture);
            MakeRoom(new(texture.Width, texture.Height));
        });

        void MakeRoom(Vector2 size)
        {
            // Wide pictures shrink in proportion and none is enlarged: 1120 by 400 becomes 560 by
            // 200, 300 by 100 stays. A width of 0 is divided as 1.
            size *= Math.Min(1f, WidestPicture / Math.Max(1f, size.X));
            var image = piece.GetInChildren<Image>(withInactive: true)!;
            // Hidden until there is a sprite, so the sprite is set before the second call, and the
            // lookup has to include inactive images.
            image.Node.Active = image.Sprite is not null;
            image.Node.SetSize(size.X, size.Y);
            piece.Get<LayoutElement>()!.PreferredHeight = size.Y;
        }
    }
}
