#pragma once

class ServerRouter;

// Each topic of the local server is one source file, which creates its tables and adds its routes.
void AddAccountRoutes(ServerRouter& router);
void AddCatalogueRoutes(ServerRouter& router);
void AddFormListRoutes(ServerRouter& router);
void AddProgressRoutes(ServerRouter& router);
void AddRecordingRoutes(ServerRouter& router);
void AddRecordRoutes(ServerRouter& router);
void AddResultRoutes(ServerRouter& router);
void AddServiceRoutes(ServerRouter& router);

inline constexpr void (*SERVER_TOPICS[])(ServerRouter&) = {
    AddAccountRoutes,   AddCatalogueRoutes, AddFormListRoutes, AddProgressRoutes,
    AddRecordingRoutes, AddRecordRoutes,    AddResultRoutes,   AddServiceRoutes,
};
