/*
 * Builds a hero from its own row and from the rows of the ability and line tables that name the
 * same hero. The constructor scans both tables once and keeps the resulting lists, while sounds,
 * sprite and skill times are read from the hero's row on access. The skill property then picks the
 * hero's ultimate out of the abilities already loaded.
 */
using Sheet;

namespace KQSheet;

public class KQMSheetHero : KQMHero
{
    const string IconOfUnknownTalent = "iconSkill/Icon_Talent_AssultPet";

    readonly HeroRow row;

    public KQMSheetHero(string heroName)
    {
        // The same string finds this row, is parsed into the enum id and is compared with _hero
        // and _actor below. The comparison is exact and respects case, so the tables must spell
        // the name alike.
        row = Hero.Instance.GetRow(heroName)!;
        id = Cells.Named<Name>(heroName);
        poses = Cells.AllNamed<Pose>(row._pose);
        abilities = [.. HeroAbilities.Instance.Rows.Where(talent => talent._hero == heroName).Select(talent => new KQMSheetAbility(talent))];
        // This needs abilities to be filled first. The first one unlocked at level 0 becomes the
        // trait, which is null when there is none, and it stays in abilities as well.
        trait = abilities.FirstOrDefault(talent => talent.levelUnlock == 0);
        // The lines keep the order of the table, and the hero's name serves as the portrait of
        // each.
        lines = [.. ActorLines.Instance.Rows.Where(line => line._actor == heroName).Select(line => new KQMLine
        {
            text = line._text,
            condition = line._condition,
            portrait = heroName,
            duration = Cells.Number(line, line._duration),
        })];
    }

    public override Name id { get; }
    public override Pose[] poses { get; }
    public override IReadOnlyList<IKQMAbility> abilities { get; }
    public override IKQMAbility? trait { get; }
    public override IReadOnlyList<IKQMLine> lines { get; }

    /// <summary>The figures' drivers read the animation table themselves.</summary>
    public override IKQMAnimationHero? animation(Pose pose) => null;

    public override string name(Brivor.Language language) => row.Id;
    public override string description(Brivor.Language language) =>
        Cells.Translated(language, row._description, row._en, row._fr, row._ja, row._es, row._ru, row._de);

    public override KQAudio.Group soundFxDie => Cells.Named<KQAudio.Group>(row._sfxdie);
    public override KQAudio.Group soundFxAppear => Cells.Named<KQAudio.Group>(row._sfxappear);
    public override KQAudio.Group soundFxHitBlade => Cells.Named<KQAudio.Group>(row._soundfxhit);
    public override KQAudio.Group soundFxHitBullet => soundFxHitBlade;
    public override Sprite? skillSpriteMaintitle => ModelAssets.Load<Sprite>("iconSkill/" + row._skillsprite, IconOfUnknownTalent);
    public override float skillCooldown => row._skillcooldown;
    public override float skillDuration => row._duration;

    public override Skill skill
    {
        get
        {
            // A hero's ultimate is fixed here and not in a table, so a new hero needs a case of
            // its own besides its ability rows.
            var ultimate = id switch
            {
                Name.Rizade => KQMAbility.Ids.PepperBulletTime,
                Name.Vizoro => KQMAbility.Ids.CherrySkillTurret,
                Name.Vodi => KQMAbility.Ids.VodiBerserker,
                Name.Videro => KQMAbility.Ids.VideroHotBlood,
                _ => KQMAbility.Ids.None,
            };
            // Without a matching ability the result is the default Skill and not an exception. The
            // skill is put together on each access, so its description follows the current
            // Hub.language.
            var talent = abilities.FirstOrDefault(talent => talent.id == ultimate);
            return talent == null ? default : new(talent.Name, talent.description(Hub.language), talent.icon);
        }
    }
}
