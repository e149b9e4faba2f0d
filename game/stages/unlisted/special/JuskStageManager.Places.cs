/// <summary>
/// The places of a street of nine zones: for each zone a start, borders of the camera, four groups of places for enemies,
/// triggers and supplies. A scene gives the parents; the lists are gathered from them.
/// </summary>
public partial class JuskStageManager
{
    /// <summary>
    /// _Environment is not gathered from: InitSettings moves it to the entry of
    /// _startLocationGroups whose index is StartZoomNumber. The other two parents serve the whole
    /// street, so the order of what they hold matters: the index of an entry is the number of its
    /// zone.
    /// </summary>
    [SceneSet] public Transform? _Environment, _startLocationGroup, _camGuardGroup;
    /// <summary>
    /// The first number in a name is the zone and the second the group: _posZoom0Group2 fills
    /// _posZoom0Groups2, which ends up as ZoomUnits[0].posGroup[2]. The same six parents return for
    /// zones 1 to 8. All have the type Transform, so nothing here notices a parent that was set in
    /// the wrong field.
    /// </summary>
    [SceneSet] public Transform? _posZoom0Group0, _posZoom0Group1, _posZoom0Group2, _posZoom0Group3, _tiggerGroupZoom0, _supplyGroupZoom0;
    [SceneSet] public Transform? _posZoom1Group0, _posZoom1Group1, _posZoom1Group2, _posZoom1Group3, _tiggerGroupZoom1, _supplyGroupZoom1;
    [SceneSet] public Transform? _posZoom2Group0, _posZoom2Group1, _posZoom2Group2, _posZoom2Group3, _tiggerGroupZoom2, _supplyGroupZoom2;
    [SceneSet] public Transform? _posZoom3Group0, _posZoom3Group1, _posZoom3Group2, _posZoom3Group3, _tiggerGroupZoom3, _supplyGroupZoom3;
    [SceneSet] public Transform? _posZoom4Group0, _posZoom4Group1, _posZoom4Group2, _posZoom4Group3, _tiggerGroupZoom4, _supplyGroupZoom4;
    [SceneSet] public Transform? _posZoom5Group0, _posZoom5Group1, _posZoom5Group2, _posZoom5Group3, _tiggerGroupZoom5, _supplyGroupZoom5;
    [SceneSet] public Transform? _posZoom6Group0, _posZoom6Group1, _posZoom6Group2, _posZoom6Group3, _tiggerGroupZoom6, _supplyGroupZoom6;
    [SceneSet] public Transform? _posZoom7Group0, _posZoom7Group1, _posZoom7Group2, _posZoom7Group3, _tiggerGroupZoom7, _supplyGroupZoom7;
    /// <summary>
    /// A further zone would need its own line of parents like this one, its arrays, its properties,
    /// six calls in InitZoomLocations and a row in initZoomUnits, as well as one more entry in the
    /// lists of starts and guards.
    /// </summary>
    [SceneSet] public Transform? _posZoom8Group0, _posZoom8Group1, _posZoom8Group2, _posZoom8Group3, _tiggerGroupZoom8, _supplyGroupZoom8;

    /// <summary>
    /// initZoomUnits reads guards 0 to 8, so fewer than nine of them end in an index error. Of the
    /// starts, just the one at StartZoomNumber is read, which is entry 5 by default.
    /// </summary>
    [SceneSet] public Transform[] _startLocationGroups = [], _camGuardGroups = [];
    /// <summary>
    /// A group that callEnemy draws from needs at least nine places, because it draws numbers from
    /// 0 to MAX_POSITION_IN_GROUP - 1 without looking at the length of the list. Places from the
    /// tenth on are not drawn. The order within a group does not matter, as the draw is random.
    /// </summary>
    [SceneSet] public Transform[] _posZoom0Groups0 = [], _posZoom0Groups1 = [], _posZoom0Groups2 = [], _posZoom0Groups3 = [], _supplyGroupsZoom0 = [];
    [SceneSet] public Transform[] _posZoom1Groups0 = [], _posZoom1Groups1 = [], _posZoom1Groups2 = [], _posZoom1Groups3 = [], _supplyGroupsZoom1 = [];
    [SceneSet] public Transform[] _posZoom2Groups0 = [], _posZoom2Groups1 = [], _posZoom2Groups2 = [], _posZoom2Groups3 = [], _supplyGroupsZoom2 = [];
    [SceneSet] public Transform[] _posZoom3Groups0 = [], _posZoom3Groups1 = [], _posZoom3Groups2 = [], _posZoom3Groups3 = [], _supplyGroupsZoom3 = [];
    [SceneSet] public Transform[] _posZoom4Groups0 = [], _posZoom4Groups1 = [], _posZoom4Groups2 = [], _posZoom4Groups3 = [], _supplyGroupsZoom4 = [];
    [SceneSet] public Transform[] _posZoom5Groups0 = [], _posZoom5Groups1 = [], _posZoom5Groups2 = [], _posZoom5Groups3 = [], _supplyGroupsZoom5 = [];
    [SceneSet] public Transform[] _posZoom6Groups0 = [], _posZoom6Groups1 = [], _posZoom6Groups2 = [], _posZoom6Groups3 = [], _supplyGroupsZoom6 = [];
    [SceneSet] public Transform[] _posZoom7Groups0 = [], _posZoom7Groups1 = [], _posZoom7Groups2 = [], _posZoom7Groups3 = [], _supplyGroupsZoom7 = [];
    [SceneSet] public Transform[] _posZoom8Groups0 = [], _posZoom8Groups1 = [], _posZoom8Groups2 = [], _posZoom8Groups3 = [], _supplyGroupsZoom8 = [];
    /// <summary>
    /// Here order does matter: StartGame takes entry 0 of the start zone as the trigger that sets
    /// the instructions going, so that zone must have at least one.
    /// </summary>
    [SceneSet] public MivolHVSConditionCollider[] _tiggerGroupsZoom0 = [], _tiggerGroupsZoom1 = [], _tiggerGroupsZoom2 = [], _tiggerGroupsZoom3 = [], _tiggerGroupsZoom4 = [], _tiggerGroupsZoom5 = [], _tiggerGroupsZoom6 = [], _tiggerGroupsZoom7 = [], _tiggerGroupsZoom8 = [];

    /// <summary>
    /// Each read of these properties builds a new list. Adding to it or clearing it leaves the
    /// array behind it as it was, but the entries are the same scene objects, so moving one through
    /// the list moves it for everybody.
    /// </summary>
    public List<Transform> startLocationGroups => [.. _startLocationGroups];
    public List<Transform> camGuardGroups => [.. _camGuardGroups];
    /// <summary>
    /// A list shows the array as it was at the moment of reading. One fetched before
    /// InitZoomLocations does not learn of what is gathered later, so fetch it again afterwards.
    /// </summary>
    public List<Transform> posZoom0Groups0 => [.. _posZoom0Groups0];
    public List<Transform> posZoom0Groups1 => [.. _posZoom0Groups1];
    public List<Transform> posZoom0Groups2 => [.. _posZoom0Groups2];
    public List<Transform> posZoom0Groups3 => [.. _posZoom0Groups3];
    /// <summary>
    /// The copy holds the same colliders as the array, so a handler added to onCollided through
    /// this list is attached to the trigger in the scene itself.
    /// </summary>
    public List<MivolHVSConditionCollider> tiggerGroupsZoom0 => [.. _tiggerGroupsZoom0];
    public List<Transform> supplyGroupsZoom0 => [.. _supplyGroupsZoom0];
    public List<Transform> posZoom1Groups0 => [.. _posZoom1Groups0];
    public List<Transform> posZoom1Groups1 => [.. _posZoom1Groups1];
    public List<Transform> posZoom1Groups2 => [.. _posZoom1Groups2];
    public List<Transform> posZoom1Groups3 => [.. _posZoom1Groups3];
    public List<MivolHVSConditionCollider> tiggerGroupsZoom1 => [.. _tiggerGroupsZoom1];
    public List<Transform> supplyGroupsZoom1 => [.. _supplyGroupsZoom1];
    public List<Transform> posZoom2Groups0 => [.. _posZoom2Groups0];
    public List<Transform> posZoom2Groups1 => [.. _posZoom2Groups1];
    /// <summary>
    /// Group 2 of a zone has a second use: when callEnemy gets locationType -1 and the hero is not
    /// in zone 0, it draws from group 2 of the zone before, whatever group was asked for. From zone
    /// 3 that would be this list.
    /// </summary>
    public List<Transform> posZoom2Groups2 => [.. _posZoom2Groups2];
    public List<Transform> posZoom2Groups3 => [.. _posZoom2Groups3];
    public List<MivolHVSConditionCollider> tiggerGroupsZoom2 => [.. _tiggerGroupsZoom2];
    public List<Transform> supplyGroupsZoom2 => [.. _supplyGroupsZoom2];
    public List<Transform> posZoom3Groups0 => [.. _posZoom3Groups0];
    public List<Transform> posZoom3Groups1 => [.. _posZoom3Groups1];
    public List<Transform> posZoom3Groups2 => [.. _posZoom3Groups2];
    public List<Transform> posZoom3Groups3 => [.. _posZoom3Groups3];
    public List<MivolHVSConditionCollider> tiggerGroupsZoom3 => [.. _tiggerGroupsZoom3];
    public List<Transform> supplyGroupsZoom3 => [.. _supplyGroupsZoom3];
    public List<Transform> posZoom4Groups0 => [.. _posZoom4Groups0];
    public List<Transform> posZoom4Groups1 => [.. _posZoom4Groups1];
    public List<Transform> posZoom4Groups2 => [.. _posZoom4Groups2];
    public List<Transform> posZoom4Groups3 => [.. _posZoom4Groups3];
    public List<MivolHVSConditionCollider> tiggerGroupsZoom4 => [.. _tiggerGroupsZoom4];
    public List<Transform> supplyGroupsZoom4 => [.. _supplyGroupsZoom4];
    /// <summary>
    /// As a read copies the whole array, a loop should fetch the list once and keep it.
    /// initZoomUnits does so in effect: the units keep the copies made for them, and callEnemy
    /// works on those.
    /// </summary>
    public List<Transform> posZoom5Groups0 => [.. _posZoom5Groups0];
    public List<Transform> posZoom5Groups1 => [.. _posZoom5Groups1];
    public List<Transform> posZoom5Groups2 => [.. _posZoom5Groups2];
    public List<Transform> posZoom5Groups3 => [.. _posZoom5Groups3];
    public List<MivolHVSConditionCollider> tiggerGroupsZoom5 => [.. _tiggerGroupsZoom5];
    public List<Transform> supplyGroupsZoom5 => [.. _supplyGroupsZoom5];
    public List<Transform> posZoom6Groups0 => [.. _posZoom6Groups0];
    public List<Transform> posZoom6Groups1 => [.. _posZoom6Groups1];
    public List<Transform> posZoom6Groups2 => [.. _posZoom6Groups2];
    public List<Transform> posZoom6Groups3 => [.. _posZoom6Groups3];
    public List<MivolHVSConditionCollider> tiggerGroupsZoom6 => [.. _tiggerGroupsZoom6];
    public List<Transform> supplyGroupsZoom6 => [.. _supplyGroupsZoom6];
    public List<Transform> posZoom7Groups0 => [.. _posZoom7Groups0];
    public List<Transform> posZoom7Groups1 => [.. _posZoom7Groups1];
    public List<Transform> posZoom7Groups2 => [.. _posZoom7Groups2];
    public List<Transform> posZoom7Groups3 => [.. _posZoom7Groups3];
    public List<MivolHVSConditionCollider> tiggerGroupsZoom7 => [.. _tiggerGroupsZoom7];
    public List<Transform> supplyGroupsZoom7 => [.. _supplyGroupsZoom7];
    public List<Transform> posZoom8Groups0 => [.. _posZoom8Groups0];
    public List<Transform> posZoom8Groups1 => [.. _posZoom8Groups1];
    public List<Transform> posZoom8Groups2 => [.. _posZoom8Groups2];
    public List<Transform> posZoom8Groups3 => [.. _posZoom8Groups3];
    public List<MivolHVSConditionCollider> tiggerGroupsZoom8 => [.. _tiggerGroupsZoom8];
    public List<Transform> supplyGroupsZoom8 => [.. _supplyGroupsZoom8];

    /// <summary>
    /// InitSettings calls it after CreateSingletonObject, because it needs the Instance, and before
    /// initZoomUnits, because that one copies the arrays filled here. Swapping the two would build
    /// units from whatever the arrays held before gathering.
    /// </summary>
    public void InitZoomLocations()
    {
        var toolkit = JuskBattleSingleton.Instance;
        // Each of the 56 calls (two for the street, six for each of nine zones) has a parent and
        // an array of its own, so their order is free. What counts is the pairing: two swapped
        // Transform arrays would still compile and would send enemies to the wrong places.
        toolkit.copyConcat(_startLocationGroup, ref _startLocationGroups);
        toolkit.copyConcat(_camGuardGroup, ref _camGuardGroups);
        toolkit.copyConcat(_posZoom0Group0, ref _posZoom0Groups0);
        toolkit.copyConcat(_posZoom0Group1, ref _posZoom0Groups1);
        toolkit.copyConcat(_posZoom0Group2, ref _posZoom0Groups2);
        toolkit.copyConcat(_posZoom0Group3, ref _posZoom0Groups3);
        // The array given here holds MivolHVSConditionCollider where the neighbouring calls give
        // Transform, so this call delivers the triggers themselves and StartGame can subscribe to
        // them without looking up a component.
        toolkit.copyConcat(_tiggerGroupZoom0, ref _tiggerGroupsZoom0);
        toolkit.copyConcat(_supplyGroupZoom0, ref _supplyGroupsZoom0);
        toolkit.copyConcat(_posZoom1Group0, ref _posZoom1Groups0);
        toolkit.copyConcat(_posZoom1Group1, ref _posZoom1Groups1);
        toolkit.copyConcat(_posZoom1Group2, ref _posZoom1Groups2);
        toolkit.copyConcat(_posZoom1Group3, ref _posZoom1Groups3);
        toolkit.copyConcat(_tiggerGroupZoom1, ref _tiggerGroupsZoom1);
        toolkit.copyConcat(_supplyGroupZoom1, ref _supplyGroupsZoom1);
        toolkit.copyConcat(_posZoom2Group0, ref _posZoom2Groups0);
        toolkit.copyConcat(_posZoom2Group1, ref _posZoom2Groups1);
        toolkit.copyConcat(_posZoom2Group2, ref _posZoom2Groups2);
        toolkit.copyConcat(_posZoom2Group3, ref _posZoom2Groups3);
        toolkit.copyConcat(_tiggerGroupZoom2, ref _tiggerGroupsZoom2);
        toolkit.copyConcat(_supplyGroupZoom2, ref _supplyGroupsZoom2);
        toolkit.copyConcat(_posZoom3Group0, ref _posZoom3Groups0);
        toolkit.copyConcat(_posZoom3Group1, ref _posZoom3Groups1);
        toolkit.copyConcat(_posZoom3Group2, ref _posZoom3Groups2);
        toolkit.copyConcat(_posZoom3Group3, ref _posZoom3Groups3);
        toolkit.copyConcat(_tiggerGroupZoom3, ref _tiggerGroupsZoom3);
        toolkit.copyConcat(_supplyGroupZoom3, ref _supplyGroupsZoom3);
        toolkit.copyConcat(_posZoom4Group0, ref _posZoom4Groups0);
        toolkit.copyConcat(_posZoom4Group1, ref _posZoom4Groups1);
        toolkit.copyConcat(_posZoom4Group2, ref _posZoom4Groups2);
        toolkit.copyConcat(_posZoom4Group3, ref _posZoom4Groups3);
        toolkit.copyConcat(_tiggerGroupZoom4, ref _tiggerGroupsZoom4);
        toolkit.copyConcat(_supplyGroupZoom4, ref _supplyGroupsZoom4);
        // Zone 5 is the start unless the scene sets another StartZoomNumber. The test instructions
        // then call five enemies from its group 0 and three from its group 1, both with
        // locationType 0, so these two groups are the first that must be filled.
        toolkit.copyConcat(_posZoom5Group0, ref _posZoom5Groups0);
        toolkit.copyConcat(_posZoom5Group1, ref _posZoom5Groups1);
        toolkit.copyConcat(_posZoom5Group2, ref _posZoom5Groups2);
        toolkit.copyConcat(_posZoom5Group3, ref _posZoom5Groups3);
        toolkit.copyConcat(_tiggerGroupZoom5, ref _tiggerGroupsZoom5);
        toolkit.copyConcat(_supplyGroupZoom5, ref _supplyGroupsZoom5);
        toolkit.copyConcat(_posZoom6Group0, ref _posZoom6Groups0);
        toolkit.copyConcat(_posZoom6Group1, ref _posZoom6Groups1);
        toolkit.copyConcat(_posZoom6Group2, ref _posZoom6Groups2);
        toolkit.copyConcat(_posZoom6Group3, ref _posZoom6Groups3);
        toolkit.copyConcat(_tiggerGroupZoom6, ref _tiggerGroupsZoom6);
        toolkit.copyConcat(_supplyGroupZoom6, ref _supplyGroupsZoom6);
        toolkit.copyConcat(_posZoom7Group0, ref _posZoom7Groups0);
        toolkit.copyConcat(_posZoom7Group1, ref _posZoom7Groups1);
        toolkit.copyConcat(_posZoom7Group2, ref _posZoom7Groups2);
        toolkit.copyConcat(_posZoom7Group3, ref _posZoom7Groups3);
        toolkit.copyConcat(_tiggerGroupZoom7, ref _tiggerGroupsZoom7);
        toolkit.copyConcat(_supplyGroupZoom7, ref _supplyGroupsZoom7);
        // Zone 8 is the last unit. callEnemy raises a zone number below 0 to 0 but sets no upper
        // limit, so currentZoomNumber plus locationType has to stay at 8 or less.
        toolkit.copyConcat(_posZoom8Group0, ref _posZoom8Groups0);
        toolkit.copyConcat(_posZoom8Group1, ref _posZoom8Groups1);
        toolkit.copyConcat(_posZoom8Group2, ref _posZoom8Groups2);
        toolkit.copyConcat(_posZoom8Group3, ref _posZoom8Groups3);
        toolkit.copyConcat(_tiggerGroupZoom8, ref _tiggerGroupsZoom8);
        toolkit.copyConcat(_supplyGroupZoom8, ref _supplyGroupsZoom8);
    }

    /// <summary>
    /// The index of a row is the zone and the index within its inner list is the group, so rows and
    /// columns must keep this order. For example, a call from zone 5 with locationType 1 and group
    /// 0 reads ZoomUnits[6].posGroup[0], which is the copy of _posZoom6Groups0. The units keep the
    /// copies made now, so after another InitZoomLocations this must run again.
    /// </summary>
    public void initZoomUnits() => ZoomUnits =
    [
        new(_camGuardGroups[0], [posZoom0Groups0, posZoom0Groups1, posZoom0Groups2, posZoom0Groups3], tiggerGroupsZoom0, supplyGroupsZoom0),
        new(_camGuardGroups[1], [posZoom1Groups0, posZoom1Groups1, posZoom1Groups2, posZoom1Groups3], tiggerGroupsZoom1, supplyGroupsZoom1),
        new(_camGuardGroups[2], [posZoom2Groups0, posZoom2Groups1, posZoom2Groups2, posZoom2Groups3], tiggerGroupsZoom2, supplyGroupsZoom2),
        new(_camGuardGroups[3], [posZoom3Groups0, posZoom3Groups1, posZoom3Groups2, posZoom3Groups3], tiggerGroupsZoom3, supplyGroupsZoom3),
        new(_camGuardGroups[4], [posZoom4Groups0, posZoom4Groups1, posZoom4Groups2, posZoom4Groups3], tiggerGroupsZoom4, supplyGroupsZoom4),
        new(_camGuardGroups[5], [posZoom5Groups0, posZoom5Groups1, posZoom5Groups2, posZoom5Groups3], tiggerGroupsZoom5, supplyGroupsZoom5),
        new(_camGuardGroups[6], [posZoom6Groups0, posZoom6Groups1, posZoom6Groups2, posZoom6Groups3], tiggerGroupsZoom6, supplyGroupsZoom6),
        new(_camGuardGroups[7], [posZoom7Groups0, posZoom7Groups1, posZoom7Groups2, posZoom7Groups3], tiggerGroupsZoom7, supplyGroupsZoom7),
        new(_camGuardGroups[8], [posZoom8Groups0, posZoom8Groups1, posZoom8Groups2, posZoom8Groups3], tiggerGroupsZoom8, supplyGroupsZoom8),
    ];
}
