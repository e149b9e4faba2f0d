/*
 * Tests the scrolling list of the first title by itself, on a small canvas built by hand. Numbers
 * gives the list integers as data and makes its protected cells visible, and List puts view,
 * content and cell pattern together. Cells are made over several frames, so a test lets ticks pass
 * before it touches one. Taps and drags are sent to a cell as pointer events, and the chosen index
 * is read back from the list.
 */
using Tests.Engine;

namespace Tests.Title;

/// <summary>The lists of the first title, with numbers in place of items.</summary>
public sealed class FirstListTests : WorldTest
{
    /// <summary>
    /// The number of an entry equals its index, so getData and data show directly which cell is
    /// meant.
    /// </summary>
    sealed class Numbers : KQMaintitleContainerScroll<int, TestCell>
    {
        public int[] All = [];
        public List<int> Chosen = [];
        protected override int[] getDatasWhenRefresh => All;
        protected override void onSelectCell(int data) => Chosen.Add(data);
        public int Cells => _cells.Count;
        public TestCell Cell(int at) => _cells[at];
    }

    static Numbers List(int count)
    {
        var canvas = new SceneObject("Canvas");
        // Switched off while it is being built, so that the list starts only when its fields are
        // set; the canvas is switched on at the end.
        canvas.SetActive(false);
        canvas.Add<Canvas>();
        var view = new SceneObject("View", canvas);
        var content = new SceneObject("Content", view);
        // The pattern lies beside the content and not in it, and is inactive, so it never counts
        // as a cell.
        var pattern = new SceneObject("Cell", view);
        pattern.Add<Widget>(w => w.Size = new(300, 100));
        pattern.SetActive(false);
        var inner = content.Add<Widget>(w => (w.AnchorMin, w.AnchorMax, w.Pivot, w.Size) = (new(0, 1), Vector2.One, new(.5f, 1), new(0, 100)));
        // The padding of 100 on a view 300 high, with cells of 100, lets the first and the last
        // cell reach the middle too.
        content.Add<Layout>(l => (l.Fits, l.Padding) = (true, 100));
        var scroll = view.Add<ScrollView>(v => (v.Size, v.Pivot, v.Content) = (new(300, 300), new(.5f, 1), inner));
        var list = view.Add<Numbers>(n => (n.All, n._scrollRect, n._group, n._prefabItem) = ([.. Enumerable.Range(0, count)], scroll, content.Transform, pattern.Add<TestCell>()));
        canvas.SetActive(true);
        return list;
    }

    [Fact]
    public void Ten_cells_come_in_a_frame()
    {
        var list = List(25);
        var done = 0;
        list.refresh(() => done++);
        // Taken before any tick: refresh itself makes the first ten.
        var seen = new List<(int, int)> { (list.Cells, done) };
        for (var i = 0; i < 4; i++)
        {
            Ticks(1);
            seen.Add((list.Cells, done));
        }
        // 25 cells come as 10, 10 and 5. The callback follows one frame after the last cell and is
        // called only once.
        Assert.Equal([(10, 0), (20, 0), (25, 0), (25, 1), (25, 1)], seen);
        // An index out of range is moved to the nearest end: -5 gives the first number, 100 the
        // last.
        Assert.Equal((0, 24), (list.getData(-5), list.getData(100)));
        list.All = [];
        list.refresh();
        Ticks(3);
        // An empty list has no nearest entry, so getData gives the default, 0, and doesn't throw.
        Assert.Equal((0, 0, 0), (list.Cells, list._group!.Children.Count, list.getData(3)));
    }

    [Fact]
    public void A_tap_brings_a_cell_to_the_middle_unless_it_is_closed()
    {
        var list = List(5);
        Ticks(5);
        list.Cell(2).OnPointerClick(new());
        Ticks(60);
        Assert.Equal((2, 2), (list.pickIndexLast, list.data));
        // Cell 2 is the middle one of five, which puts the scroll position at one half.
        Assert.Equal(.5f, list._scrollRect!.VerticalPosition, .01f);
        list.Cell(4).focusIgnoring = true;
        list.Cell(4).OnPointerClick(new());
        Ticks(60);
        Assert.Equal(2, list.pickIndexLast);
    }

    [Fact]
    public void What_was_dragged_is_no_tap_and_the_list_settles_on_a_cell()
    {
        var list = List(5);
        Ticks(5);
        var cell = list.Cell(0);
        var taps = 0;
        cell.Clicked += _ => taps++;
        // One event goes through all the steps in the order of a real drag, whose release is
        // followed by a click. The way of 130 is more than the height of a cell.
        var pointer = new PointerEvent { Delta = new(0, 130) };
        cell.OnPointerDown(pointer);
        cell.OnDragPrepare(pointer);
        cell.OnDragBegin(pointer);
        cell.OnDrag(pointer);
        cell.OnPointerUp(pointer);
        cell.OnDragEnd(pointer);
        cell.OnPointerClick(pointer);
        Assert.Equal(0, taps);
        Ticks(180);
        // Each cell is 100 high, so a settled list has moved by a multiple of 100 that fits the
        // picked index.
        Assert.Equal(list.pickIndexLast * 100, list._group!.LocalPosition.Y, 1f);
        // The same cell takes a tap again once the drag is over.
        cell.OnPointerClick(pointer);
        Assert.Equal(1, taps);
    }
}
