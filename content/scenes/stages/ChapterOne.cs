/*
 * Furnishes the streets of the first chapter, with its alternative films and test courses. Plans
 * ties the name of a scene to a method that receives the StageSet, works out its landmarks in
 * metres from set.Start, and fills the fields of the mission's script with triggers, places and
 * figures. Inside such a method the order counts wherever one field is read to place the next. The
 * animation clips kept here find what they move by name, so a name in a clip and the name given to
 * the object have to change together.
 */
using Theatre.Streets;

namespace Content.Scenes.Stages;

/// <summary>
/// The missions of the first chapter. Of some there are two films; the second one has a scene named after its script. The
/// first evening has a file of its own.
/// </summary>
static class ChapterOne
{
    /// <summary>Metres: a stretch of the street between two ways out, and a street for a single fight.</summary>
    const float Stretch = StageSet.Part, Short = 76, Middle = 3;

    /// <summary>
    /// Scenes whose key begins with "map" leave District unset; the others name theirs. Decor is
    /// written as a kind and its metres, so "bench@26" is a bench at 26, and a shop carries three
    /// parts divided by bars before the @.
    /// </summary>
    public static readonly Dictionary<string, StagePlan> Plans = new()
    {
        ["mapSunset1_story01"] = new(FirstEvening.Dress, FirstEvening.Length, "-car", "shop=特工報到處|請先抽號碼牌|star@21", "vending@16.5", "bench@26"),
        ["KQStory1_mod_dorga"] = new(FirstEvening.DressShort, FirstEvening.Length, "-car") { District = "sunset" },
        ["KQSunsetStory1_later"] = new(FirstEvening.DressFilm, FirstEvening.Length, "-car") { District = "sunset" },
        ["mapSunset6_story02"] = new(Lunch, null, "shop=便當在前面|再走一下下|bowl@21", "shop=警長便當店|只剩菜脯|bowl@87", "stall@91.5"),
        ["mapSunset7_story03"] = new(Alley, 124, "shop=迷路服務中心|老闆也在找路|eye@21", "taxi@27", "gap@85", "shop=夕陽警局|走失請進|star@91"),
        ["mapSunset3_story04"] = new(NightMarket, 110, "shop=夕陽夜市|不能倒|meat@21",
            "stall@14.5", "stall@18.6", "stall@25.4", "stall@29.5"),
        ["mapSunset5_story05"] = new(Saucer, 150, "-car", "shop=路燈修理行|飛碟請勿打卡|star@21", "cone@26", "ice@17"),
        ["mapSunset8_story06"] = new(Muscle, null, "shop=門太窄健身房|壯漢請側身|fist@21", "cone@16.5", "cone@18", "barrier@27"),
        ["mapSunset8_story08"] = new(Corner, 140, "shop=轉角遇到咖啡|轉彎請按喇叭|boba@16", "gap@22", "scooter@27", "scooter@29.4"),
        ["mapSunset2_story09"] = new(Sleeper, 60, "-car", "shop=枕頭派出所|報案請小聲|moon@21", "bench@17"),
        ["mapSunset1_story10"] = new(Doctor, 160, "-car", "gap@17", "shop=四手推拿|一次按兩位|heart@23", "dustcart@17", "shop=吉洛魯茲的家|門口禁止停車|fist@94"),

        ["SunsetStory02"] = new(Jusk<SunsetStory02>) { District = "sunset" },
        ["SunsetStory03"] = new(Jusk<SunsetStory03>) { District = "sunset" },
        ["SunsetStory04"] = new(Jusk<SunsetStory04>) { District = "sunset" },
        ["KQSceneStory10_ver2"] = new(DoctorAtHome, Short, "-car") { District = "sunset" },
        ["KQSceneStory_fightDrama"] = new(Standoff, Short, "-car") { District = "sunset" },
        ["JuskStageObjectTestScene02"] = new(Course, 140, "-car") { District = "night" },
        ["AbilityTest_Jusk"] = new(Abilities, Short, "-car") { District = "sunset" },
    };

    /// <summary>Whom the chapter is about leaves his name on walls long before anybody reads it.</summary>
    static void Signature(StageSet set, float x) => set.Prop("note", x, 5.9f).Transform.Position += Vector3.UnitY * 1.1f;

    /// <summary>
    /// The ways begin one stretch after the start, and the ambush waits four metres past the fourth
    /// stretch.
    /// </summary>
    static void Lunch(StageSet set)
    {
        var ambush = set.Start + 4 * Stretch + 4;
        set.Script<KQSceneStory2>(s =>
        {
            s.section = set.Ways(2, set.Start + Stretch);
            // The points do not run from left to right: five lie around the ambush and its centre
            // comes last, at index 5. The script receives them by position in the array, so
            // sorting them would change who appears where.
            s.Ospawn = set.Places("Ambush", ambush - 6, ambush - 4, ambush - 2, ambush + 2, ambush + 4, ambush);
        });
        set.Prop("bench", ambush + 1, 5.2f);
        Signature(set, set.Start + 6);
    }

    static void Alley(StageSet set)
    {
        var alley = set.Start + 3 * Stretch + 4;
        set.Script<KQSceneStory3>(s =>
        {
            // The exit lies six metres before the right end of the section, so the way is finished
            // while there is still street ahead.
            s.lasttrigger = set.Section("Alley", alley - Stretch, alley, exit: alley - 6);
            // Four places step back two metres at a time, from 5 to 11 before the alley; the fifth
            // is the alley's end itself.
            s.katanagirlsPos = set.Places("Girls", alley - 5, alley - 7, alley - 9, alley - 11, alley);
        });
        set.Actor("DorkyPolice_Nazi", alley + 4.4f, 4.8f, "whole_Fear_Loop1").FlipX = true;
    }

    static void NightMarket(StageSet set)
    {
        // The dish has to exist before the script is filled, since it is both the cauldron's
        // parent and the script's Stew.
        var stew = StageSet.Dish("Stew", "Beef", "Pork", "Beef");
        // Without keeping the world pose, 0 and .9 count from the dish and not from the beginning
        // of the street, so the cauldron goes wherever the dish goes.
        set.Prop("cauldron", 0, .9f).Transform.SetParent(stew.Transform, keepWorldPose: false);
        set.Script<KQSceneStory4>(s => (s.BossPos, s.Stew) = (set.Place("Boss", set.Right - 6), stew));
    }

    static void Saucer(StageSet set)
    {
        // The landing field lies 16 metres past the four stretches that have ways, in open street.
        var (ways, field) = (set.Ways(4, set.Start), set.Start + 4 * Stretch + 16);
        set.Script<KQStory5>(s =>
        {
            s.section = ways;
            // These places come first because the beam and the saucer below take their depth from
            // Pos[1], which is the field itself. Moving this line down would read an array that is
            // not filled yet.
            s.Pos = set.Places("Field", field - 2.5f, field, field - 12);
            // The child has to be called "Light", as the beam clip scales it by that name. The
            // whole group is hidden at first, sound and particles included.
            s.FX_Exit = Make("Beam", At(field, 0, s.Pos[1].Position.Z), Hidden, With<Animator>(a => a.Clips = beam),
                With<AudioSource>(a => a.Clip = Resources.Load<AudioClip>("Audio/fxExit")),
                Make("Light", With<Particles>(p => p.Effect = "FxExitLight")), Make("Aura", With<Particles>(p => p.Effect = "FX_Revival"))).Get<Animator>();
            s.Hat = set.Actor("storySherifHat", field - 1.2f, 1.4f, "Normal", shown: false).Transform;
            s.Visitor = Guest("Visitor", set.Start + 5.5f, 4.4f, Middle, true);
            // The searchlight hangs 4.9 below a ship that hovers at 4.9, so it shines at street
            // level. Change one number and the other has to follow.
            s.Saucer = Guest("Saucer", field, 4.9f, s.Pos[1].Position.Z, false, Make("Searchlight", At(0, -4.9f, 0), With<Particles>(p => p.Effect = "FxExitLight")));

            Animator Guest(string name, float x, float y, float z, bool shown, params SceneObject[] light)
            {
                // The prop sits at zero because the guest made around it carries the position. The
                // clip then moves the prop inside the guest, as an offset from wherever the guest
                // hovers.
                var ship = set.Prop("saucer", 0, 0);
                foreach (var part in light) part.Transform.SetParent(ship.Transform, keepWorldPose: false);
                // The animator starts disabled, so the ship hovers until something enables it;
                // enabled from the start, it would fly away at once.
                var guest = Make(name, At(x, y, z), ship, With<Animator>(a => (a.Enabled, a.Clips) = (false, away)));
                guest.SetActive(shown);
                return guest.Get<Animator>()!;
            }
        });
    }

    /// <summary>
    /// The ship goes 16 to the right and 7 up from where it hovers, and is switched off at 1.5
    /// seconds, just before the state ends at 1.6.
    /// </summary>
    static readonly AnimatorClips away = new AnimatorClips("away").State("fly", 1.6f, s => s.Move("saucer", default, new(16, 7), ease: Ease.In).Switch("saucer", 1.5f, false));
    static readonly AnimatorClips beam = new AnimatorClips("beam").State("lift", 2.7f, s => s.Scale("Light", .2f, 2.4f, 0, .8f, Ease.Over));

    static void Muscle(StageSet set)
    {
        // The gate lies ten metres past the third and last stretch with a way, so the brutes stand
        // beyond the final exit.
        var gate = set.Start + 3 * Stretch + 10;
        Signature(set, set.Start + 2.6f);
        set.Script<KQStory6>(s => (s.section, s.bosspos) = (set.Ways(3, set.Start), set.Places("Brutes", gate, gate + 2.2f)));
    }

    static void Corner(StageSet set)
    {
        // The three ways start one stretch late and so reach to the end of the fourth; the corner
        // is 12 metres further on.
        var corner = set.Start + 4 * Stretch + 12;
        set.Script<KQStory8>(s =>
        {
            (s.section, s.Pos) = (set.Ways(3, set.Start + Stretch), set.Places("Corner", corner - 9, corner - 2, corner));
            (s.Walk, s.Stop) = (PropPictures.Find(PropPictures.Folder + "traffic_light"), PropPictures.Find(PropPictures.Folder + "traffic_light/stop"));
            // Ten lights stand nine metres apart, from 4 to 85 metres after the start (4 + 9 * 9).
            // The script gets the sprite below each prop and not the prop, as it is the picture
            // that changes between Walk and Stop.
            s.TrafficLights = [.. Enumerable.Range(0, 10).Select(i => set.Prop("traffic_light", set.Start + 4 + 9 * i, 5.6f).GetBelow<SpriteView>()!)];
            s.Taxi = set.Car("taxi", set.Start);
        });
        Signature(set, corner);
    }

    /// <summary>The last way out leads back to where the policeman has been lying all the time.</summary>
    static void Sleeper(StageSet set)
    {
        // Exits, places and sleepers are measured from the bed, five metres after the start, so
        // moving it shifts most of the scene.
        var bed = set.Start + 5;
        // The street is so short that it is no long way back.
        KQSectionData[] ways = [set.Section("Out", set.Start, set.Start + 13, exit: set.Start + 13),
            set.Section("On", set.Start + 10, set.Right, exit: set.Start + 20), set.Section("Back", set.Start, set.Right, exit: bed + 5)];
        // The exits lie 13, 20 and then 10 metres after the start (bed + 5), so the last way can
        // only be finished by turning round. That is why the second and third sections overlap.
        set.Group("Ways", ways.Select(way => way.Transform));
        set.Script<KQStory9>(s =>
        {
            s.section = ways;
            // The bed stands in the list twice, at index 3 and at index 6, so dropping the second
            // as a duplicate would shorten the array.
            s.Pos = set.Places("Place", bed + 5, bed + 7, bed + 8.5f, bed, bed - 3.5f, bed - 4.7f, bed);
            s.copBadass_M = set.Fighter<KQShellMinion>(Minion.PoliceBadass_melee, bed, motion: "whole_Dead_EquipNothing", loop: false);
            // A motion that does not loop would still play the fall once; starting at its end
            // shows him lying there from the first moment.
            StageSet.FigureOf(s.copBadass_M).StartsAtEnd = true;
            // Sleepers lie 1.7 metres apart, at the wall and at the kerb in turn, which leaves the
            // middle free to walk. Number 6 lies at bed + 1.2 and depth 5.2, faces left since 6
            // divides by 3, and wears looks[0], as the six looks start over.
            s.Sleepers = [.. Enumerable.Range(0, 10).Select(i => Asleep(set, bed - 9 + 1.7f * i, i % 2 == 0 ? 5.2f : .9f, i % 3 == 0, looks[i % looks.Length]))];
        });
    }

    /// <summary>As those who get up.</summary>
    static readonly string[] looks = ["classic", "dresser", "popular", "dresser", "classic", "popular"];

    /// <summary>
    /// Loop off and start at the end belong together: with the loop left on, the motion would begin
    /// again and the sleeper would fall over and over.
    /// </summary>
    static Skeleton Asleep(StageSet set, float x, float z, bool left, string look)
    {
        var sleeper = set.Actor("ZombieDidaDaZez", x, z, "whole_Dead", look: look);
        (sleeper.StartLoop, sleeper.StartsAtEnd, sleeper.FlipX) = (false, true, left);
        return sleeper;
    }

    // The doctor

    /// <summary>He comes from the left, through a police car.</summary>
    static readonly AnimatorClips runIn = new AnimatorClips("run-in")
        .State("run", 2.2f, s => s.Move("Ziroruz", new(-16, 0), default, 0, 1.5f, Ease.In).Call(1.5f, nameof(MivolAnimationEvent.evetnTriggers)));
    /// <summary>
    /// "Shadow" is the child made under "Leaving" in Doctor; under another name the clip would have
    /// nothing to move.
    /// </summary>
    static readonly AnimatorClips leave = new AnimatorClips("leave")
        .State("up", 1.6f, s => s.Move("Shadow", default, new(5, 24), 0, 1.1f, Ease.In).Fade("Shadow", 1, 0, 1, 1.2f));

    static void Doctor(StageSet set)
    {
        var arena = set.Start + 4 * Stretch;
        // The parked car stands one metre beyond the far end of the moving car's route, arena - 8,
        // so the two do not share a spot.
        var car = arena - 7;
        // It is looking for a place to park
        set.PoliceCar(it => (it.From, it.To, it.HurtsHeroes, it.Pause) = (set.Start + Stretch, arena - 8, .08f, 14));
        // He is made at zero because he becomes a child of "Run-in", which stands beside the
        // parked car; the clip moves him relative to that.
        var ziroruz = set.Figure("boss_Ziroruz", 0, 0, "whole_Bump_Running");
        var vadiz = set.Figure("boss_Vadiz", arena + 6, 3, "whole_Idle", left: true);
        set.Script<KQSceneStory10>(s =>
        {
            // The clip brings him from 16 metres to the left and calls evetnTriggers at 1.5
            // seconds, when the run ends. The event component sits on the same object as the
            // animator, so that this call can reach it.
            s.ZiroruzRunIn = Make("Run-in", At(car + 1, 0, 3), ziroruz, With<MivolAnimationEvent>(), With<Animator>(a => a.Clips = runIn))
                .Get<MivolAnimationEvent>();
            // The run-in clip looks for "Ziroruz", so the figure must bear exactly this name
            // before the clip plays.
            ziroruz.Name = "Ziroruz";
            s._ziroruz = ziroruz.Get<Skeleton>();
            // Whole car and wreck stand on the same spot and one of them is hidden. The handler
            // below swaps the two as he arrives, so their positions have to stay equal.
            SceneObject whole = set.Prop("police_car", car, 4.6f), wreck = set.Prop("police_car/wreck", car, 4.6f, shown: false);
            s.PoliceCarToExplode = whole.Transform;
            s.ZiroruzRunIn!.onEvent += _ =>
            {
                whole.SetActive(false);
                wreck.SetActive(true);
            };
            (s.ExploddPosition, s.CameraFollowThisAfterHit) = (set.Place("Crash", car, 3.4f), set.Place("After the crash", car + 1));
            s._vadiz = vadiz.Get<Skeleton>();
            s._animatorVadizLeave = Make("Leaving", At(arena + 6, 0, 3), Make("Shadow", Hidden), With<Animator>(a => a.Clips = leave)).Get<Animator>();
            // Each exit lies two metres before the end of its stretch, for the first three
            // stretches; the fourth ends in the boss trigger, two metres before the arena.
            s.CenterTrigger = [.. Enumerable.Range(1, 3).Select(i => set.Exit($"Way {i}", set.Start + i * Stretch - 2))];
            s.BossTrigger = set.Exit("Boss", arena - 2);
        });
    }

    static void DoctorAtHome(StageSet set)
    {
        // Everything about the doctor stands at this one mark: the place to look at, his figure
        // and his fighting shell.
        var place = set.Start + 26;
        set.Script<KQSceneStory10_ver2>(s =>
        {
            // A single way still goes into a group, because the field takes the parent and not the
            // section.
            s._gogogoGroup = set.Group("Ways", set.Section("Way", set.Start, set.Start + Stretch, exit: set.Start + Stretch - 2).Transform);
            ToolkitFinds(set, s, set.Start + 7, set.Start + 14);
            s.LookAtZiroruz = set.Place("Look here", place);
            s.LookAtZiroruz.Object.SetActive(false);
            s._ziroruz = set.Figure("boss_Ziroruz", place, 3, "", left: true).Get<Skeleton>();
            s._ziroruz!.Object.SetActive(false);
            // Figure and shell share a spot and both start hidden; shown together they would stand
            // inside each other.
            s.ZiroruzShell = [set.Unit<KQShell>(Minion.boss_Ziroruz, place, shown: false)];
        });
    }

    // Older films and test courses

    static void Jusk<T>(StageSet set) where T : SunsetStory, new() => set.Script<T>(s =>
    {
        s._positionGroup = set.Group("Places", set.Place("Sheriff", set.Start + 3));
        s._gogogoGroup = set.Group("Ways", set.Ways(3, set.Start).Select(way => way.Transform));
        // The gift lies in the first stretch and the tomb eight metres into the second, so there
        // is one find on each side of the first way out.
        ToolkitFinds(set, s, set.Start + 12, set.Start + Stretch + 8);
    });

    /// <summary>The toolkit's stages keep these in groups of their own.</summary>
    static void ToolkitFinds(StageSet set, JuskStageManager2 script, float gift, float tomb)
    {
        // The base class JuskStageManager2 is enough here, which lets the films made by Jusk and
        // DoctorAtHome share this method.
        script._giftboxGroup = set.Group("Gift boxes", set.GiftBox(gift, StageSet.AtTheWall));
        script._tombGroup = set.Group("Tombs", set.Tomb(tomb, StageSet.AtTheWall, Minion.ZombieOrvik, Minion.ZombieOrvik));
    }

    static void Standoff(StageSet set)
    {
        var fight = set.Start + 20;
        set.Script<KQSceneStory_fightDrama>(s =>
        {
            // Distance and depth grow together: the three stand at 2, 3.5 and 5 metres from the
            // fight, at depths 1.5, 3 and 4.5, so none hides another.
            s._fightingsEnemy = [.. new[] { 2, 3.5f, 5 }.Select((x, i) => set.Fighter<KQShellMinion>(Minion.ZombieDidaDaZez, fight + x, 1.5f + 1.5f * i))];
            // He is set before the allies because the next line puts the same fighter into their
            // list; making him anew there would give two.
            s.dresser = set.Fighter<KQShell>(Minion.PoliceDidaDaZez_baton, fight - 2.5f, 4, left: false);
            s._fightingsAlly = [s.dresser, set.Fighter<KQShell>(Minion.PoliceDidaDaZez_pistol, fight - 3.5f, 2, left: false)];
            s.serif = set.Actor("storySherif", fight - 1);
            (s.trigger, s.watchAt) = (set.Trigger("Fight", fight - 10), set.Place("Picture", fight));
        });
    }

    /// <summary>B wakes the boss, P and O show effects, Y plays sounds.</summary>
    static void Abilities(StageSet set)
    {
        set.Script<AbiliteyTest_Jusk>(s => s._divuv = set.Unit<KQShell>(Minion.boss_MrDivuv, set.Start + 14, shown: false));
        // The cast gives the list a type, without which Select could not be called on it. The
        // order of the names is the order in which the test receives the effects.
        SceneObject[] effects = [.. ((string[])["ExplodeGround00", "FX_Explosion_Air_Big", "FxTriangleMark", "FX_Revival", "FX_PlusHealth", "VictoryFirework"])
            .Select(name => Make(name))];
        Make("Effects and sounds", At(set.Start + 5, 1, 3), With<JuskFxTest>(it => it._assignedGroups = effects), With<juskAudioTesting>());
    }

    static void Course(StageSet set) => set.Script<JuskStageObjectTestScene02>(s =>
    {
        s._gogogoGroup = set.Group("Ways", set.Ways(4, set.Start).Select(way => way.Transform));
        s._posGroup = set.Group("Places", set.Place("A", set.Start + 8), set.Place("B", set.Start + 28));
        // Tanks lie 6, gifts 12 and treasure 16 metres into each of the four stretches, so the
        // three kinds do not pile up. The third tank, for example, is at Start + 6 + 2 * Stretch.
        s._gasGroup = set.Group("Gas tanks", Each(set, 6).Select(x => set.GasTank(x)));
        s._giftboxGroup = set.Group("Gift boxes", Each(set, 12).Select(x => set.GiftBox(x)));
        s._treasureboxGroup = set.Group("Treasure boxes", Each(set, 16).Select(x => set.TreasureBox(x)));
    });

    /// <summary>One place in each stretch.</summary>
    static IEnumerable<float> Each(StageSet set, float from) => Enumerable.Range(0, 4).Select(i => set.Start + from + i * Stretch);
}
