/*
 * Login messages and speech balloons are filled with sample lines and moved on by taps.
 * PresentWords prepares a list of page actions and gives it to a Teller once the tables are ready;
 * the Teller shows the first page, then uses each tap either on the running text or to turn the
 * page. Balloons needs no such component, as one button on the backdrop serves the click handlers
 * of all its balloons.
 */
namespace Tomoshibi.Gallery;

/// <summary>Windows and balloons in which somebody speaks.</summary>
static class TalkScenes
{
    /// <summary>The companion names today's presents and tomorrow's, then says lines of all kinds.</summary>
    [GalleryScene]
    static void PresentWords()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        var words = Build.Copy<LoginBonusMessageCtrl>("home/login_bonus_message", canvas);
        loginBonusRewardItemVO Coins(int count) => new() { reward_type = "copper_coin", cnt = count };
        var sheet = new LoginBonusSheetVO
        {
            progress = "day2", item_info_day2 = [Coins(2500)], item_info_day3 = [Coins(99_999_999), Coins(12_000_000), Coins(30_000_000)]
        };

        // Pages are actions and not finished texts, so the lookup in text_mast happens only when a
        // page is shown, which is after the tables are ready.
        Action[] pages =
        [
            () => words.LoginBonusSetMessage(text_mast_Proxy.Get_string("LOGIN_BONUS_MESSAGE_ONE"), sheet, true),
            words.SetComebackMessage,
            () => words.SetMessage("<RUBY:とうげ>峠</RUBY>のむこうまで、", "<COLOR:BASE_#FFDF8E>灯り</COLOR>がとどきました。", "", "ハルカゼ"),
        ];
        canvas.Add<WithTables>().Ready = () =>
        {
            // Must come before Tell, which opens the first page at once.
            SVO.on_view_chara = new() { chara_id = "c00570" };
            canvas.Add<Teller>().Tell(pages, words);
        };
    }

    /// <summary>Balloons of one to four lines, and a guide's; each closes and comes back with a tap.</summary>
    [GalleryScene]
    static void Balloons()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas).TakesTouches = true;
        var tap = canvas.Find("Backdrop")!.Add<Button>();
        // The doubled backslash puts a backslash and an n into the text, not a line break; the
        // lines go to SetMessageText in that form.
        foreach (var (x, y, line, isLarge) in new[]
        {
            (-430f, 250f, "灯り、つけておきますね。", false),
            (60f, 250f, "夜道は長いですから、ゆっくり行きましょう。荷物はわたしが持ちますよ。", false),
            (-330f, 60f, "火が、風にゆれて、\\nいくつもの影を、\\n作っています。", false),
            (150f, 60f, "一\\n二\\n三\\n四", false),
            (-380f, -180f, "はじめまして！", true),
            (210f, -180f, "まずは<color=#FFDF8E>出撃</color>をえらんで、\\n最初の灯りをともしに行きましょう。", true),
        })
        {
            var balloon = Build.Copy<CharacterViewMessageCtrl>("CommonUI/CharacterViewMessageMiniPrefab", canvas);
            balloon.SetWindowPosition(new(x, y, 0f));
            balloon.Init(false);
            balloon.SetMessageText(line, isLarge, true);
            if (isLarge)
                balloon.AdjustMessage(CharacterViewMessageCtrl.SPRITE_BG_ID_PINK);
            balloon.FallOpenRq();
            // Every balloon adds its own handler to the one button, so a single tap reaches all of
            // them, and each decides by its own m_IsShield whether to close or to come back.
            tap.Clicked += () =>
            {
                if (balloon.m_IsShield)
                    balloon.CloseRq();
                else
                    balloon.RiseOpenRq();
            };
        }
    }

    /// <summary>Each tap shows the rest of the lines, or the next page.</summary>
    sealed class Teller : Component
    {
        Action[] pages = [];
        LoginBonusMessageCtrl words = null!;
        int page;
        /// <summary>
        /// Set by a click and used up by the next Update, so several clicks within one frame count
        /// as one.
        /// </summary>
        bool tapped;

        public void Tell(Action[] pages, LoginBonusMessageCtrl words)
        {
            (this.pages, this.words) = (pages, words);
            // A clear image over the whole node gives the button a surface to be touched on
            // without hiding the message.
            var all = Build.Fill(Node, "Tap");
            all.Add<Image>().Color = Color.Clear;
            all.Add<Button>().Clicked = () => tapped = true;
            Turn();
        }

        protected override void Update()
        {
            // While text is running the tap goes to UpdateTextSending, and only a tap after that
            // turns the page. The flag is cleared in every case; otherwise the tap that finished
            // the lines would also skip to the next page.
            if (words.isPlay)
                words.UpdateTextSending(tapped);
            else if (tapped)
                Turn();
            tapped = false;
        }

        void Turn()
        {
            // Init comes before the page's action, so that it resets the old message and not the
            // new one, and the window opens once the text is set. The index wraps: after the third
            // page the first returns.
            words.Init();
            pages[page++ % pages.Length]();
            words.MessageOpen();
        }
    }
}
