using System;
using Engine;

/// <summary>The player's guild in three views. The list of members doesn't update when the leader accepts or removes someone.</summary>
public sealed class GuildPaneController : HideableObject, IClose
{
    public Segments buttons = null!;
    public SummaryPaneController summaryPane = null!;
    public MembersPane membersPane = null!;
    public GuildShopController shopPane = null!;

    private GuildPane[] panes = [];

    /// <summary>Makes the pane. It fills its parent, and is hidden at first.</summary>
    public static GuildPaneController Build(Transform parent)
    {
        GuildPaneController made = Make<GuildPaneController>(SceneObject.Ui(nameof(GuildPaneController), parent).Filling());
        MainGuildPopup window = GUIController.instance.mainGuildPopup;
        Transform views = SceneObject.Ui("Views", made.Transform).Filling(top: MainGuildPopup.TabsHeight + 8f).Transform;
        made.summaryPane = GuildPane.Make<SummaryPaneController>(window, views);
        made.membersPane = GuildPane.Make<MembersPane>(window, views);
        made.shopPane = GuildPane.Make<GuildShopController>(window, views);
        made.panes = [made.summaryPane, made.membersPane, made.shopPane];
        made.buttons = MainGuildPopup.CreateTabs(made.Transform, made.panes.Length, top: 0f);
        made.buttons.Pressed += index => made.SwitchTo(made.panes[index]);
        made.Close();
        return made;
    }

    public void Open()
    {
        Show();
        GUIController.instance.AddToBackQueue(Object);
        SetGuildHeader();
        OpenSummary();
    }

    public override void Close()
    {
        base.Close();
        GUIController.instance.LeaveBackQueue(Object);
        foreach (GuildPane pane in panes)
            pane.Close();
    }

    public void OpenSummary() => SwitchTo(summaryPane);

    public void OpenMembers() => SwitchTo(membersPane);

    public void OpenShop() => SwitchTo(shopPane);

    /// <summary>Does nothing yet. It is for a header with the guild's name and crest.</summary>
    public void SetGuildHeader()
    {
    }

    /// <summary>Does nothing yet. The leader writes messages in the summary.</summary>
    public void SendMessage()
    {
    }

    /// <summary>Does nothing yet. It is for a header that shows the pause between two videos; the summary shows it already.</summary>
    public void AdTimerCoroutine()
    {
    }

    private void SwitchTo(GuildPane shown)
    {
        foreach (GuildPane pane in panes)
            pane.Close();
        buttons.Choose(Array.IndexOf(panes, shown));
        shown.Open();
    }
}
