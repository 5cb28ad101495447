/*
 * Sorts the glyphs of numbers into meshes by atlas and keeps a command buffer that draws the shown
 * ones. _OnPush files a number's glyphs through QueryMesh; _FillMeshRender then rebuilds changed
 * meshes, retires empty ones and records the buffer again if needed. all_mesh_list owns the
 * meshes, while show_mesh_list holds those in use, so a retired mesh can return without being made
 * anew.
 */
using Zanpari.Engine;
using Zanpari.Framework;

namespace Zanpari.View;

/// <summary>One mesh for each atlas, and the command buffer that draws them on the HUD camera.</summary>
public static partial class HudNumberSystem
{
    /// <summary>The shown mesh of an atlas; it is made or shown again if need be.</summary>
    public static HudMesh QueryMesh(this HudNumberComponent self, int atlas_id)
    {
        if (Find(self.show_mesh_list, atlas_id) is { } shown) return shown;
        var mesh = Find(self.all_mesh_list, atlas_id);
        if (mesh == null) self.all_mesh_list.Add(mesh = HudMesh.Fetch());
        // Needed for a retired mesh too: its loaded flag was cleared, and this call sets the
        // texture again.
        mesh.SetAtlasID(atlas_id);
        self.show_mesh_list.Add(mesh);
        self.mesh_dirty = true;
        return mesh;
    }

    private static HudMesh? Find(BetterList<HudMesh> meshes, int atlas_id)
    {
        foreach (var mesh in meshes)
            if (mesh.atlas_id == atlas_id) return mesh;
        return null;
    }

    private static void _OnPush(this HudNumberComponent self, HudNumberEntry pNode)
    {
        // Glyphs of one number may lie in different atlases, so the mesh is looked up for each.
        // use_mesh is kept for the later erase.
        foreach (var vertex in pNode.sprite_vertexes) (vertex.use_mesh = self.QueryMesh(vertex.atlas_id)).PushHUDVertex(vertex);
    }

    // Meshes change in place; the buffer is only recorded again when other meshes are to be drawn, or elsewhere.
    private static void _FillMeshRender(this HudNumberComponent self)
    {
        // Runs before the test below, because retiring an empty mesh sets mesh_dirty.
        self.FillMesh();
        var camera = Global.hud_camera;
        if (!self.mesh_dirty && !self.if_mesh_dirty && camera == self.old_camera) return;

        self.if_mesh_dirty = false;
        self.old_camera = camera;
        self._ReleaseCmmmandBuffer();
        // While numbers are hidden the buffer stays empty and detached. mesh_dirty is not cleared
        // on this path, as RenderTo does that.
        if (self.is_hidden) return;
        self.RenderTo(self.command_buffer);
        if (self.command_buffer.Count > 0) (self.render_camera = camera).Attach(self.command_buffer);
    }

    private static void FillMesh(this HudNumberComponent self)
    {
        // Goes backwards so that RemoveAt does not shift a mesh that is still to be visited.
        for (var i = self.show_mesh_list.size - 1; i >= 0; i--)
        {
            var mesh = self.show_mesh_list[i];
            if (!mesh.IsDirty()) continue;
            mesh.UpdateLogic();
            if (mesh.old_sprite_numb > 0) continue;
            self.show_mesh_list.RemoveAt(i);
            mesh.CleanAllVertex();
            self.mesh_dirty = true;
        }
    }

    private static void RenderTo(this HudNumberComponent self, CommandBuffer buffer)
    {
        self.mesh_dirty = false;
        // A mesh gets its engine mesh in its first UpdateLogic, so FillMesh must have run before.
        foreach (var mesh in self.show_mesh_list) buffer.DrawMesh(mesh.mesh!, mesh.mat!);
    }

    private static void FastClearVertex(this HudNumberComponent self)
    {
        while (self.show_mesh_list.Pop() is { } mesh) mesh.FastClearVertex();
    }

    private static void _CleanAllMeshRender(this HudNumberComponent self)
    {
        self.FastClearVertex();
        self._ReleaseCmmmandBuffer();
    }

    private static void _ReleaseCmmmandBuffer(this HudNumberComponent self)
    {
        // Detaches from the camera that was actually used, which may differ from the current HUD
        // camera.
        self.render_camera?.Detach(self.command_buffer);
        self.render_camera = null;
        self.command_buffer.Clear();
    }

    private static void Release(this HudNumberComponent self)
    {
        while (self.all_mesh_list.Pop() is { } mesh) mesh.Dispose();
        // The shown meshes are also in all_mesh_list and are now back in the pool, so they are
        // only forgotten here; disposing them again would pool them twice.
        self.show_mesh_list.Clear();
    }
}
