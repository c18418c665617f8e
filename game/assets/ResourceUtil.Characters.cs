namespace Tomoshibi;

/// <summary>People and their clothes.</summary>
public static partial class ResourceUtil
{
    /// <summary>
    /// These six come in pairs, the path of a bundle and the path of the assets inside it.
    /// CharaOrCosFilePath compares with these exact texts, so a differently written path is not
    /// redirected for costumes.
    /// </summary>
    public const string CHARACTER_ASSET_BUNDLE_PATH = "character/";
    public const string CHARACTER_FILE_NAME_PATH = "Assets/ExternalResources/character/";
    public const string CHARACTER_FACE_IMAGE_ASSET_BUNDLE_PATH = "character_image/";
    public const string CHARACTER_FACE_IMAGE_FILE_NAME_PATH = "Assets/ExternalResources/character_image/";
    public const string COSTUME_ASSET_BUNDLE_PATH = "costume/";
    public const string COSTUME_FILE_NAME_PATH = "Assets/ExternalResources/costume/";

    /// <summary>Stands in for people whom the table does not have.</summary>
    const string SOMEBODY = "c00130";
    /// <summary>
    /// COSTUME is searched anywhere in an id, so a person's id must not contain "cos".
    /// </summary>
    const string COSTUME = "cos", ILLUSTRATION = "psb", LIGHT = "l", NORMAL_SKIN = "normal", MOTION_IMAGE = "/motion_image/";

    /// <summary>Costumes have a folder of their own.</summary>
    public static string CharaOrCosFilePath(string chara_id, string path) => !chara_id.Contains(COSTUME, StringComparison.Ordinal) ? path : path switch
    {
        CHARACTER_ASSET_BUNDLE_PATH or CHARACTER_FACE_IMAGE_ASSET_BUNDLE_PATH => COSTUME_ASSET_BUNDLE_PATH,
        CHARACTER_FILE_NAME_PATH or CHARACTER_FACE_IMAGE_FILE_NAME_PATH => COSTUME_FILE_NAME_PATH,
        _ => path,
    };

    /// <summary>
    /// "c00130" with the character path gives "character/c00130" and the extension; an id with
    /// "cos" in it gives "costume/" in front instead.
    /// </summary>
    public static string CharacterAssetBundleFullPath(string chara_id, string initPath, string extension) =>
        CharaOrCosFilePath(chara_id, initPath) + chara_id + extension;

    /// <summary>
    /// The directory name must bring its own slashes on both sides, as "/Bustup/" does, because
    /// nothing is put between the parts.
    /// </summary>
    public static string CharacterFileNameFullPath(string chara_id, string directoryName, string fileName, string extension, string initPath) =>
        CharaOrCosFilePath(chara_id, initPath) + chara_id + directoryName + fileName + extension;

    static string BundleOfWearer(string id) => CharacterAssetBundleFullPath(id, CHARACTER_ASSET_BUNDLE_PATH, AssetBundleConst._STR_EXT_ASSETBUNDLE);
    /// <summary>
    /// For "c00130" this is "Assets/ExternalResources/character/c00130/Bustup/c00130.png".
    /// </summary>
    public static string BustupOf(string id) => CharacterFileNameFullPath(id, "/Bustup/", id, ".png", CHARACTER_FILE_NAME_PATH);

    /// <summary>
    /// Starts from the character path, which turns into the costume path when the id contains
    /// "cos".
    /// </summary>
    public static string ThumbnailOf(string costume_id) => CharacterFileNameFullPath(costume_id, "/thumbnail/", costume_id, ".png", CHARACTER_FILE_NAME_PATH);

    /// <summary>
    /// Relies on the character table: an id without a row there is replaced, so costume ids should
    /// not come through here.
    /// </summary>
    static string KnownOrSomebody(string chara_id) => chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(chara_id) is null ? SOMEBODY : chara_id;
    static string WearerOf(string chara_id, string? costume_id) => costume_id.IsNullOrNullStringOrEmpty() ? KnownOrSomebody(chara_id) : costume_id;

    /// <summary>The light model's file name ends with "l"; a whole one that is at hand serves for it too.</summary>
    public static void LoadMiniCharaByFileName(string chara_id, string fileName, Action<Node?>? callbackLoadFinished)
    {
        // "c00130l" is light and "c00130" is full. The cache is asked by person and by this flag,
        // not by the file name.
        var isFull = !fileName.EndsWith(LIGHT, StringComparison.Ordinal);
        var cache = MiniCharaManagerCtrl.Instance;
        // On a hit the callback runs before this method returns, and nothing is loaded.
        if (cache != null && cache.HasCached(chara_id, isFull))
        {
            callbackLoadFinished?.Invoke(cache.GetModel(chara_id, isFull, false));
            return;
        }
        Load<Node>(AssetRules.CharaMini, template =>
        {
            // The skin is changed on a copy, so the loaded template stays as it was for the next
            // figure made from it.
            var figure = template == null ? null : Node.Copy(template);
            if (figure != null)
            {
                var skeleton = figure.Get<Skeleton>();
                // A skeleton without the "normal" skin keeps the initial skin it came with.
                if (skeleton != null && skeleton.HasSkin(NORMAL_SKIN))
                {
                    skeleton.InitialSkin = NORMAL_SKIN;
                    skeleton.Reset();
                }
                // Asks for the instance again, because the load may end after the manager seen at
                // the start has gone or been replaced. Without a manager the figure still goes to
                // the caller, only uncached.
                if (MiniCharaManagerCtrl.Instance != null)
                    MiniCharaManagerCtrl.Instance.Cache(chara_id, figure, isFull);
            }
            // Null when the template could not be had; such a miss is not cached, so the next call
            // tries again.
            callbackLoadFinished?.Invoke(figure);
        }, chara_id, fileName);
    }

    /// <summary>
    /// The full model's file bears the plain id.
    /// </summary>
    public static void LoadMiniChara(string chara_id, Action<Node?>? callbackLoadFinished) => LoadMiniCharaByFileName(chara_id, chara_id, callbackLoadFinished);
    /// <summary>
    /// Adds the "l" itself, so the name is passed without it: "c00130" loads "c00130l".
    /// </summary>
    public static void LoadMiniCharaLightByIdAndFileName(string chara_id, string fileName, Action<Node?>? callbackLoadFinished) =>
        LoadMiniCharaByFileName(chara_id, fileName + LIGHT, callbackLoadFinished);

    public static void LoadCharaCutin(string chara_id, Action<Node?>? callbackLoadFinished)
    {
        // The cut-in is filed under the small figure's normal file name, which may differ from the
        // id. A missing row and an empty name both lead to SOMEBODY.
        var name = chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(chara_id)?.minichara_filename_normal;
        Load(AssetRules.CharaCutin, callbackLoadFinished, name.IsNullOrNullStringOrEmpty() ? SOMEBODY : name);
    }

    public static void LoadCutinCharaImage(string chara_id, Action<Texture?>? callbackLoadFinished) =>
        Load(AssetRules.CharaCutinImage, callbackLoadFinished, chara_id);

    public static void LoadCharaIconSprite(string chara_id, Action<Sprite?> callbackLoadFinished, bool isPool)
    {
        // Settled once and used for both arguments below, so that they can't name different
        // people.
        var id = KnownOrSomebody(chara_id);
        LoadPooled(id, AssetRules.CharaIcon, id, callbackLoadFinished, isPool);
    }

    public static void LoadCharaIconSpriteWithCheck(string chara_id, Action<Sprite?, string>? callbackLoadFinished, bool isPool) =>
        LoadCharaIconSprite(chara_id, sprite => callbackLoadFinished?.Invoke(sprite, chara_id), isPool);

    /// <summary>Answers with the id whose icon it is.</summary>
    public static void LoadCharaIconImagePool(string chara_id, Action<string, Texture?>? callbackLoadFinished)
    {
        // Here the callback gets this settled id: an unknown person is answered as "c00130".
        var id = KnownOrSomebody(chara_id);
        Load<Texture>(AssetRules.CharaIcon, texture => callbackLoadFinished?.Invoke(id, texture), id);
    }

    public static void LoadBustupCharaImage(string chara_id, string? costume_id, Action<Texture?>? callbackLoadFinished)
    {
        // Bundle and file are both built from this one id, so a costume's picture is looked for in
        // the costume's own bundle.
        var id = WearerOf(chara_id, costume_id);
        Load(BundleOfWearer(id), BustupOf(id), callbackLoadFinished);
    }

    /// <summary>
    /// Passes the id as its own costume, so WearerOf takes it unchecked. This lets a costume id
    /// through, but an unknown person is not replaced by SOMEBODY.
    /// </summary>
    public static void LoadBustupCharaImage(string chara_id, Action<Texture?>? callbackLoadFinished) =>
        LoadBustupCharaImage(chara_id, chara_id, callbackLoadFinished);

    public static void LoadCharaFaceImage(string chara_id, string? costume_id, Action<Texture?>? callbackLoadFinished)
    {
        var id = WearerOf(chara_id, costume_id);
        // For a person the face lies in another bundle than the bust; for a costume both are in
        // the same one, since both bundle folders are turned into "costume/".
        Load(CharacterAssetBundleFullPath(id, CHARACTER_FACE_IMAGE_ASSET_BUNDLE_PATH, AssetBundleConst._STR_EXT_ASSETBUNDLE), FaceOf(id), callbackLoadFinished);
    }

    /// <summary>
    /// "c00130" loses its "c" and gives "c_banner_00130.png". A costume id stays whole, because
    /// Replace takes out every "c" and would spoil its "cos" too.
    /// </summary>
    public static string FaceOf(string id) =>
        CharacterFileNameFullPath(id, "/face_image/",
            "c_banner_" + (id.Contains(COSTUME, StringComparison.Ordinal) ? id : id.Replace("c", "", StringComparison.Ordinal)),
            ".png", CHARACTER_FACE_IMAGE_FILE_NAME_PATH);

    public static void LoadCharaPoseImage(string chara_id, Action<Texture?>? callbackLoadFinished) =>
        Load(AssetRules.CharaPose, callbackLoadFinished, chara_id);
    public static void LoadCharaProfileImage(string chara_id, Action<Texture?>? callbackLoadFinished) =>
        Load(AssetRules.CharaProfile, callbackLoadFinished, KnownOrSomebody(chara_id));
    public static void LoadCharaProfileSerifImage(string chara_id, Action<Texture?>? callbackLoadFinished) =>
        Load(AssetRules.CharaProfileSerif, callbackLoadFinished, KnownOrSomebody(chara_id));
    public static void LoadCharaInfoProductImage(string id, Action<Texture?>? callbackLoadFinished) =>
        Load(AssetRules.CharaProduct, callbackLoadFinished, KnownOrSomebody(id));

    /// <summary>
    /// The id is used as it is, without the table lookup that the ordinary profile load makes, so
    /// this works before the tables are there.
    /// </summary>
    public static void LoadCharaProfileImageDirectly(string chara_id, Action<Texture?> callbackLoadFinished) =>
        LoadDirectly(AssetRules.CharaProfile.BundlePath(chara_id), AssetRules.CharaProfile.AssetName(chara_id), callbackLoadFinished);

    public static void LoadCharaProfileSerifImageDirectly(string chara_id, Action<Texture?> callbackLoadFinished) =>
        LoadDirectly(AssetRules.CharaProfileSerif.BundlePath(chara_id), AssetRules.CharaProfileSerif.AssetName(chara_id), callbackLoadFinished);

    /// <summary>
    /// The file name needs the "psb" ending, while the folder and the bundle go by the bare id.
    /// </summary>
    public static void LoadIllustrationDirectly(string chara_id, Action<Illustration?> callbackLoadFinished) =>
        LoadDirectly(BundleOfWearer(chara_id), FileOfIllustration(chara_id + ILLUSTRATION), callbackLoadFinished);
    public static void LoadCharaBustupImageDirectly(string chara_id, Action<Texture?> callbackLoadFinished) =>
        LoadDirectly(BundleOfWearer(chara_id), BustupOf(chara_id), callbackLoadFinished);

    /// <summary>From the stored bundle as it lies there, whether the lists know it or not: the title has no lists yet.</summary>
    static void LoadDirectly<T>(string bundle, string asset, Action<T?> callbackLoadFinished) where T : class =>
        SA.m_AssetBundleManager.StartRoutine(SA.m_AssetBundleManager.CoLoadAssetFromLocalDirectly(StoredFileOf(bundle),
            asset.ToLowerInvariant(), callbackLoadFinished));

    /// <summary>
    /// Only the bundle's part of the path is lowered, to match the stored names where the file
    /// system tells upper from lower case.
    /// </summary>
    static string StoredFileOf(string bundle) => LocalFileManager.getFilePath(AssetBundleConst._STR_ASSETBUNDLE_DIR + "/" + bundle.ToLowerInvariant());

    /// <summary>
    /// Judges by the stored bundle of the icon alone, so true does not promise that the person's
    /// other bundles are on the device.
    /// </summary>
    public static bool IsExistCharacterAsset(string chara_id) => File.Exists(StoredFileOf(AssetRules.CharaIcon.BundlePath(chara_id)));

    public static void LoadCostumeThumbnailSprite(string chara_id, string costume_id, Action<Sprite?>? callbackLoadFinished) =>
        Load<Texture>(BundleOfWearer(costume_id), ThumbnailOf(costume_id), texture => callbackLoadFinished?.Invoke(WholeOf(texture)));

    public static void LoadBattleExtraUIPrefab(string chara_id, Action<Node?>? callbackLoadFinished) =>
        Load(AssetRules.CharaBattleUI, callbackLoadFinished, chara_id);
    /// <summary>
    /// The image is chosen by two parts, first the person and then the name of the image.
    /// </summary>
    public static void LoadBattleExtraUIImage(string chara_id, string image_name, Action<Sprite?>? callbackLoadFinished) =>
        LoadSprite(AssetRules.CharaBattleUIImage, callbackLoadFinished, chara_id, image_name);

    /// <summary>A portrait's name begins with the id of the person.</summary>
    public static void LoadAdventureChar(string sName, Action<string, Texture?>? callbackLoadFinished) =>
        Load<Texture>(AssetRules.CharaInStory, texture => callbackLoadFinished?.Invoke(sName, texture), sName[..Math.Min(6, sName.Length)], sName);

    /// <summary>
    /// "c00130psb" gives "c00130"; a name without the ending stays as it is.
    /// </summary>
    static string WearerOfIllustration(string sName) => sName.Replace(ILLUSTRATION, "", StringComparison.Ordinal);
    /// <summary>
    /// "c00130psb" becomes
    /// "Assets/ExternalResources/character/c00130/motion_image/c00130psb.bytes": the bare id names
    /// the folder, the full name the file.
    /// </summary>
    static string FileOfIllustration(string sName) =>
        CharacterFileNameFullPath(WearerOfIllustration(sName), MOTION_IMAGE, sName, ".bytes", CHARACTER_FILE_NAME_PATH);

    /// <summary>
    /// The callback gets the name as it was passed in, ending included, which LoadIllustration
    /// hands straight on to LoadEmoteAsset.
    /// </summary>
    public static void LoadAdventurePSB(string sName, Action<string, DataAsset?>? callbackLoadFinished) =>
        Load<DataAsset>(BundleOfWearer(WearerOfIllustration(sName)), FileOfIllustration(sName), file => callbackLoadFinished?.Invoke(sName, file));

    /// <summary>Without the first callback the second is not called either.</summary>
    public static void LoadPSB(string sName, Action<DataAsset?>? callbackLoadFinished, Action? callBack) => LoadAdventurePSB(sName, (_, file) =>
    {
        if (callbackLoadFinished is null)
            return;
        // The file is handed over before the second callback runs, and both run for a null file
        // too.
        callbackLoadFinished(file);
        callBack?.Invoke();
    });

    public static void DownloadOnlyPSB(string sName, Action? callbackLoadFinished) =>
        SA.m_AssetBundleManager.mfAssetbundleDownloadOnly(BundleOfWearer(sName), callbackLoadFinished);

    /// <summary>Answers at once, out of the bundle that <see cref="LoadPSB"/> has opened. Takes the data file's full name as well.</summary>
    public static void LoadEmoteAsset(string sName, Action<Illustration?>? callbackLoadFinished)
    {
        // "c00130psb.bytes" becomes "c00130psb"; a name without folder or extension passes
        // unchanged.
        sName = Path.GetFileNameWithoutExtension(sName);
        // Only looks the bundle up and starts no load. When it gives null, the caller is answered
        // with null.
        var bundle = SA.m_AssetBundleManager.GetAssetBundle(BundleOfWearer(WearerOfIllustration(sName)));
        callbackLoadFinished?.Invoke(bundle?.Load<Illustration>(FileOfIllustration(sName)));
    }

    /// <summary>Somebody's illustration by the id of the person or of the clothes; null when there is none.</summary>
    public static void LoadIllustration(string id, Action<Illustration?> callbackLoadFinished) => LoadAdventurePSB(id + ILLUSTRATION, (name, file) =>
    {
        // The data file serves as proof that the bundle is open. Without it there is nothing to
        // read from, so the second step is left out.
        if (file is null)
            callbackLoadFinished(null);
        else
            LoadEmoteAsset(name, callbackLoadFinished);
    });

    /// <summary>Moves a standing picture so that the face comes to where the picture was.</summary>
    public static void SetCenterFacePosPoseImage(string chara_id, Image image)
    {
        // The picture must have its sprite already, for the shift is measured by the sprite's
        // size.
        var size = image.Sprite!.Area.Size;
        // Both values are fractions of the size, despite the column's name: 0.5 is half. Someone
        // without a row gets the middle of the width and 0.8 of the height.
        var face = chara_image_position_mast_Proxy.Get_chara_image_position_mast_VO_From_chara_id(chara_id) is { } row
            ? new Vector2(row.face_position_pacentage[0], row.face_position_pacentage[1]) : new Vector2(0.5f, 0.8f);
        // With a size of 1000 by 2000 and no row, the picture moves by -500 and -1600. The shift
        // is relative, so a second call moves it again; set the position anew before calling.
        image.Node.LocalPosition -= new Vector3(size * face, 0f);
    }
}
