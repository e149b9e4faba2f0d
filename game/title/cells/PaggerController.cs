/*
 * Keeps the current page and binds both buttons to it; a press moves Page and calls the owner's
 * refreshItems, which has to lead back to Refresh, or label and limits go stale.
 */
namespace Halvemont.MobileGameBrivor.Maintitle2;

/// <summary>Turns the pages of a long list.</summary>
[SceneSet]
public sealed class PaggerController
{
    [SceneSet] public SceneObject? Pager;
    [SceneSet] public KQMaintitleCell? Prev, Next;
    [SceneSet] public Label? PageNow;
    [SceneSet] public int Page;

    /// <param name="allpage">The number of the last page, counted from 0.</param>
    public void Refresh(Action refreshItems, int allpage)
    {
        Pager?.SetActive(allpage > 0);
        // Pages count from 0 but read from 1: Page 0 with allpage 2 shows 1/3.
        PageNow?.Text = $"{Page + 1}/{allpage + 1}";
        Bind(Prev?.Button, Page > 0, -1);
        Bind(Next?.Button, Page < allpage, 1);

        void Bind(Button? button, bool possible, int step)
        {
            if (button == null) return;
            button.Interactable = possible;
            button.ResetOnClick(() =>
            {
                Page += step;
                refreshItems();
            });
        }
    }
}
